import {Chips} from 'App/components/ui/buttons/Chips';
import {partition} from 'es-toolkit/array/partition';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {ChipStrip} from './ChipStrip';

type FastFiltersProps<Chip> = {
  data?: readonly Chip[];
  currentFilterPageId?: number | string;
  onPress: (chip: Chip) => void;
  onClear?: () => void;
};

/** Returns the id that was selected when `data` loaded. Later selections don't change it. */
const useFirstId = (data: readonly unknown[], selectedId?: number | string) => {
  const [initial, setInitial] = useState({data, selectedId});
  if (!isEqual(initial.data, data)) {
    setInitial({data, selectedId});
  }
  return initial.selectedId;
};

/**
 * Horizontal list of chips. The chip that is selected when the list loads comes first. Later
 * selections don't move the chips.
 */
export const FastFilters = <Chip extends {id?: number | string; name?: string}>({
  data = [],
  currentFilterPageId,
  onPress,
  onClear,
}: FastFiltersProps<Chip>) => {
  const isChosen = ({id}: Chip) => id !== undefined && id === currentFilterPageId;
  const firstId = useFirstId(data, currentFilterPageId);
  const [first, others] = partition(data, ({id}) => id !== undefined && id === firstId);
  return data.length ? (
    <ChipStrip style={styles.chips} testID="carouselView">
      {[...first, ...others].map((chip, index) => (
        <Chips
          key={chip.id ?? chip.name}
          title={chip.name}
          item={chip}
          isSelected={isChosen(chip)}
          onPress={onPress}
          onPressCross={isChosen(chip) ? onClear : undefined}
          testID={`chipItem-${index}`}
        />
      ))}
    </ChipStrip>
  ) : null;
};

const styles = StyleSheet.create({
  chips: {paddingTop: 8},
});
