import {storage} from '../../../base/stores';
import type {PoiFilter} from '../../../map/scene/rooms/poiSymbolStyles';

export const ADMIN_3D_VIEW_KEY = 'adminMap.is3DView';
export const ADMIN_FLAT_NAMES_KEY = 'adminMap.areNamesFlat';
export const ADMIN_OTHER_FLOORS_HIDDEN_KEY = 'adminMap.isOtherFloorsHidden';
export const ADMIN_POI_FILTER_KEY = 'adminMap.poiFilter';

/** How the staff map looks, with a setter for each part. Every account on the phone shares it. */
export function useAdminMapSettings() {
  const [is3DView = false, setIs3DView] = storage.useBoolean(ADMIN_3D_VIEW_KEY);
  const [areNamesFlat = false, setAreNamesFlat] = storage.useBoolean(ADMIN_FLAT_NAMES_KEY);
  const [isOtherFloorsHidden = false, setIsOtherFloorsHidden] = storage.useBoolean(
    ADMIN_OTHER_FLOORS_HIDDEN_KEY,
  );
  const [savedFilter, setPoiFilter] = storage.useString(ADMIN_POI_FILTER_KEY);
  const poiFilter: PoiFilter = savedFilter === 'Essential' ? 'Essential' : 'All';
  return {
    is3DView,
    setIs3DView,
    areNamesFlat,
    setAreNamesFlat,
    isOtherFloorsHidden,
    setIsOtherFloorsHidden,
    poiFilter,
    setPoiFilter: setPoiFilter as (filter: PoiFilter) => void,
  };
}

export const savedIs3DView = () => storage.getBoolean(ADMIN_3D_VIEW_KEY) ?? false;
export const savedAreNamesFlat = () => storage.getBoolean(ADMIN_FLAT_NAMES_KEY) ?? false;
