import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {CustomSwipeModalHeader} from 'App/components/ui/sheet/CustomSwipeModalHeader';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {Constants} from 'App/config/Constants';
import {hasOnlyOneFilter} from 'App/helpers/catalog/catalogFilters';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useScrollAnchor} from 'App/platform/scrolling/scrollAnchor';
import {selectFilterItemsTotal, selectOrderedFilters} from 'App/store/catalog/filters';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {pick} from 'es-toolkit/object/pick';
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ApplyButton} from './ApplyButton';
import {CountFailure} from './CountFailure';
import {Counting} from './Counting';
import {ChosenFilters} from './controls/FilterChips';
import {CATEGORY_TREE, FilterName} from './controls/FilterName';
import {FiltersCategory} from './controls/FiltersCategory';
import {FilterValuesModal} from './FilterValuesModal';
import {useFilterChoice} from './useFilterChoice';
import {useRangeDraft} from './useRangeDraft';

/** Filter whose values are open, and what was selected in it before. */
type OpenedFilter = {filterKey: string; previousChoice: unknown};

type FilterChoice = ReturnType<typeof useFilterChoice>;

type FilterValuesSheetProps = {
  filters: CatalogFilter[];
  choice: FilterChoice;
  /** Stays set when the sheet closes, so that its content is visible during the animation. */
  opened?: OpenedFilter;
  isOpen: boolean;
  onClose: () => void;
};

/** Second sheet, on top of the one with the filters. Shows all values of one filter. */
const FilterValuesSheet = ({filters, choice, opened, isOpen, onClose}: FilterValuesSheetProps) => {
  const {filterKey = '', previousChoice} = opened ?? {};
  const filter = filters.find(({key}) => key === filterKey);
  const isCategory = filterKey === CATEGORY_TREE;

  const close = () => {
    FirebaseCrashlytics.logPress('filter values close modal');
    onClose();
  };
  const cancel = () => {
    close();
    if (isCategory) {
      // The category sheet changes the draft with each press, so restore the category that was
      // selected when the sheet opened.
      choice.change({[filterKey]: previousChoice});
    }
  };

  const renderValues = () => {
    if (!filter) {
      return null;
    }
    return isCategory ? (
      <FiltersCategory
        filter={filter}
        isBusy={choice.isBusy}
        hasFailed={choice.hasFailed}
        onRetry={choice.retry}
        onChange={ids => choice.change({[filterKey]: ids})}
        onDone={close}
        onClose={cancel}
      />
    ) : (
      <FilterValuesModal
        key={filterKey}
        filter={filter}
        chosen={previousChoice}
        onDone={chosen => {
          close();
          choice.change({[filterKey]: chosen});
        }}
        onClose={close}
      />
    );
  };
  return (
    <CustomSwipeModal
      visible={isOpen}
      withCustomHeader
      isFullScreen
      isHideBackgroundShadow
      onHideModal={cancel}
    >
      {renderValues()}
    </CustomSwipeModal>
  );
};

/**
 * Returns `changeInPlace`, which changes a filter. The visible filters then stay in place, even if
 * others appear or disappear. Pass `scroll` to the scroll view, and each filter's view to
 * `setSection`.
 */
const useChangeInPlace = ({change, isBusy}: FilterChoice) => {
  const scrollAnchor = useScrollAnchor(!isBusy);
  const sections = useRef<Record<string, View | null>>({});
  return {
    scroll: scrollAnchor.scroll,
    setSection: (filterKey: string, section: View | null) => {
      sections.current[filterKey] = section;
    },
    changeInPlace: (filterKey: string, chosen: unknown) => {
      scrollAnchor.hold(sections.current[filterKey] ?? null);
      change({[filterKey]: chosen});
    },
  };
};

/**
 * Content of the sheet with the filters of a list. Shows how many items match the selection. All
 * values of one filter open in a second sheet.
 */
export const FilterNameModal = ({listId}: SheetParams['Filters']) => {
  const dispatch = useAppDispatch();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const count = useAppSelector(state => selectFilterItemsTotal(state, listId));
  const choice = useFilterChoice(listId);
  const {selection, isBusy, hasFailed, change} = choice;
  const [opened, setOpened] = useState<OpenedFilter>();
  const [areValuesOpen, setAreValuesOpen] = useState(false);
  const rangeDraft = useRangeDraft();

  const {scroll, setSection, changeInPlace} = useChangeInPlace(choice);

  const openValues = (filter: CatalogFilter) => {
    setOpened({filterKey: filter.key, previousChoice: selection[filter.key]});
    setAreValuesOpen(true);
  };

  // "Сбросить" clears all filters except the category.
  const canReset = Object.keys(selection).some(name => name !== CATEGORY_TREE);
  const reset = () => {
    choice.replace(pick(selection, [CATEGORY_TREE]));
    rangeDraft.discard();
  };
  const removeChip = (changedFilter: FilterSelection) => {
    change(changedFilter);
    const {class_name = ''} = filters.find(({key}) => key in changedFilter) ?? {};
    if (Constants.rangeFilters.includes(class_name)) {
      rangeDraft.discard();
    }
  };

  return (
    <View style={ApplicationStyles.flex} accessibilityLabel="Окно фильтров">
      <CustomSwipeModalHeader
        headerTitle="Фильтры"
        headerStyles={styles.header}
        headerLeftText={canReset ? 'Сбросить' : undefined}
        onPressHeaderLeftButton={reset}
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={() => dispatch(stuffActions.hideSwipeModal())}
      />
      <View style={ApplicationStyles.flex}>
        <SheetScrollView {...scroll} showsVerticalScrollIndicator={false} testID="filterList">
          <ChosenFilters filters={filters} selection={selection} onChange={removeChip} />
          {filters
            .filter(filter => !hasOnlyOneFilter(filter))
            .map(filter => (
              <View
                key={filter.key}
                ref={section => {
                  setSection(filter.key, section);
                }}
              >
                <FilterName
                  key={rangeDraft.resetKey}
                  filter={filter}
                  chosen={selection[filter.key]}
                  onChange={chosen => changeInPlace(filter.key, chosen)}
                  onDraft={rangeDraft.setIsDraft}
                  onPressAll={() => openValues(filter)}
                />
              </View>
            ))}
        </SheetScrollView>
        {isBusy && <Counting />}
      </View>
      {hasFailed && <CountFailure onRetry={choice.retry} />}
      <ApplyButton
        // The count is stale after a failed request, and while the user types or drags a range.
        itemsTotalCount={hasFailed || rangeDraft.isDraft ? undefined : count}
        title="Показать"
        isBusy={isBusy}
        isHidden={!choice.isChanged && !rangeDraft.isDraft}
        onPress={() => choice.apply()}
      />
      <FilterValuesSheet
        filters={filters}
        choice={choice}
        opened={opened}
        isOpen={areValuesOpen}
        onClose={() => setAreValuesOpen(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({header: {marginBottom: 0}});
