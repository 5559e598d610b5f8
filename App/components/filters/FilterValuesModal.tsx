import type {CatalogFilter} from 'App/api/records/filters';
import {CustomSwipeModalHeader} from 'App/components/ui/sheet/CustomSwipeModalHeader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {Constants} from 'App/config/Constants';
import {isFilterSet} from 'App/store/catalog/filters';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ApplyButton} from './ApplyButton';
import {RangeWithSlider} from './controls/RangeWithSlider';
import {Filters} from './Filters';
import {useRangeDraft} from './useRangeDraft';

type FilterValuesModalProps = {
  filter: CatalogFilter;
  /** Selection when the sheet opens. */
  chosen: unknown;
  onDone: (chosen: unknown) => void;
  onClose: () => void;
};

/**
 * Content of the sheet with all values of one filter. The selection applies when the user confirms
 * it.
 */
export const FilterValuesModal = ({filter, onDone, onClose, ...props}: FilterValuesModalProps) => {
  const [chosen, setChosen] = useState(props.chosen);
  const rangeDraft = useRangeDraft();
  const hasChoice = isFilterSet(chosen);
  // An empty selection can also be applied if it clears an earlier selection.
  const canApply = hasChoice || isFilterSet(props.chosen) || rangeDraft.isDraft;
  const reset = () => {
    setChosen(undefined);
    rangeDraft.discard();
  };
  return (
    <>
      <CustomSwipeModalHeader
        headerTitle={filter.name}
        headerStyles={styles.header}
        headerLeftText="Назад"
        onPressHeaderLeftButton={onClose}
        headerRightText={hasChoice ? 'Сбросить' : undefined}
        onPressHeaderRightButton={reset}
      />
      <View style={styles.body}>
        {Constants.rangeFilters.includes(filter.class_name ?? '') ? (
          <SheetScrollView>
            <RangeWithSlider
              key={rangeDraft.resetKey}
              filter={filter}
              chosen={chosen}
              onChange={setChosen}
              onDraft={rangeDraft.setIsDraft}
              isInOwnSheet
            />
          </SheetScrollView>
        ) : (
          <Filters filter={filter} selectedFilters={chosen} onChange={setChosen} />
        )}
      </View>
      <ApplyButton isHidden={!canApply} onPress={() => onDone(chosen)} />
    </>
  );
};

const styles = StyleSheet.create({header: {marginBottom: 0}, body: {flexGrow: 1, flexShrink: 1}});
