import {ModalFilters} from 'App/components/filters/ModalFilters';
import {
  getPickupPointsFiltersList,
  type PickupFilterSelection,
  type PickupServiceInfo,
  setPickupPointsFilterList,
} from 'App/helpers/delivery/pickupFilters';
import type {BlockFilters} from 'App/store/block';
import {useState} from 'react';

type FilterType = keyof PickupFilterSelection;

type PickupFiltersSheetProps = {
  services: PickupServiceInfo[];
  filters: PickupFilterSelection;
  onApply: (filters: PickupFilterSelection) => void;
  onClose: () => void;
};

/**
 * Sheet with all filters of the pickup points. The selection applies once the user confirms it.
 * Mount the sheet only while it is open, so that it starts with the applied filters.
 */
export const PickupFiltersSheet = ({services, filters, ...props}: PickupFiltersSheetProps) => {
  const [selection, setSelection] = useState(filters);
  return (
    <ModalFilters
      title="Фильтры"
      isPoints
      items={getPickupPointsFiltersList(selection, services).filters}
      selectedFilters={selection as BlockFilters}
      setFilter={({type, value}) =>
        setSelection(
          setPickupPointsFilterList({type: type as FilterType, value: String(value)}, selection),
        )
      }
      onSubmit={() => props.onApply(selection)}
      onClose={props.onClose}
    />
  );
};
