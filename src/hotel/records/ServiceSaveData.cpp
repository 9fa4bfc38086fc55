/*
 * Creates the car's stock on first use with one default item; a stock that exists but is empty
 * stays empty.
 */
#include "hotel/records/ServiceSaveData.h"

#include "hotel/records/HotelCommon.h"

namespace hotel {

ServiceCounts& ServicePurchaseSaveData::ServiceCacheCountPair() {
    if (!serviceCacheCountPair) serviceCacheCountPair = ServiceCounts{{HotelCommon::SERVICE_DEFAULT_UNLOCK_A[0], 1}};
    return *serviceCacheCountPair;
}

}  // namespace hotel
