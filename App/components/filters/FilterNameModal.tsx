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

/** Filter whose sheet is open, and its selection when the sheet opened. */
type OpenedFilter = {filter: CatalogFilter; previousChoice: unknown};

/**
 * Content of the sheet with all filters of a list. Shows how many items match the selection. All
 * values of one filter open in a second sheet.
 */
export const FilterNameModal = ({listId}: SheetParams['Filters']) => {
  const dispatch = useAppDispatch();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const count = useAppSelector(state => selectFilterItemsTotal(state, listId));
  const choice = useFilterChoice(listId);
  const {selection, isBusy, hasFailed, change} = choice;
  /** Stays set after the sheet has closed, so that its content is visible during the animation. */
  const [opened, setOpened] = useState<OpenedFilter>();
  const [areValuesOpen, setAreValuesOpen] = useState(false);
  /** Whether the user is typing a price that isn't part of the selection yet. */
  const [isTyping, setIsTyping] = useState(false);

  const scrollAnchor = useScrollAnchor(!isBusy);
  const sections = useRef<Record<string, View | null>>({});
  /** Changes a filter. The visible filters stay in place if others appear or disappear. */
  const changeInPlace = (filterKey: string, chosen: unknown) => {
    scrollAnchor.hold(sections.current[filterKey] ?? null);
    change({[filterKey]: chosen});
  };

  const openValues = (filter: CatalogFilter) => {
    setOpened({filter, previousChoice: selection[filter.key]});
    setAreValuesOpen(true);
  };
  const closeValues = () => {
    FirebaseCrashlytics.logPress('filter values close modal');
    setAreValuesOpen(false);
  };
  const {key: openedKey = ''} = opened?.filter ?? {};
  const cancelValues = () => {
    closeValues();
    if (openedKey === CATEGORY_TREE) {
      // The category sheet changes the draft with each press, so restore the category that was
      // selected when the sheet opened.
      change({[openedKey]: opened?.previousChoice});
    }
  };

  // "Сбросить" clears all filters except the category.
  const canReset = Object.keys(selection).some(name => name !== CATEGORY_TREE);
  const [resets, setResets] = useState(0);
  /** Remounts the filters to discard a price that the user is typing. */
  const discardTyped = () => {
    setIsTyping(false);
    setResets(resets + 1);
  };
  const reset = () => {
    choice.replace(pick(selection, [CATEGORY_TREE]));
    discardTyped();
  };
  const removeChip = (rest: FilterSelection) => {
    change(rest);
    const {class_name = ''} = filters.find(filter => filter.key in rest) ?? {};
    if (Constants.rangeFilters.includes(class_name)) {
      discardTyped();
    }
  };

  const renderValues = () => {
    const filter = filters.find(entry => entry.key === openedKey);
    if (!filter) {
      return null;
    }
    return openedKey === CATEGORY_TREE ? (
      <FiltersCategory
        filter={filter}
        isBusy={isBusy}
        hasFailed={hasFailed}
        onRetry={choice.retry}
        onChange={ids => change({[openedKey]: ids})}
        onDone={closeValues}
        onClose={cancelValues}
      />
    ) : (
      <FilterValuesModal
        key={openedKey}
        filter={filter}
        chosen={opened?.previousChoice}
        onDone={chosen => {
          closeValues();
          change({[openedKey]: chosen});
        }}
        onClose={closeValues}
      />
    );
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
        <SheetScrollView
          {...scrollAnchor.scroll}
          showsVerticalScrollIndicator={false}
          testID="filterList"
        >
          <ChosenFilters filters={filters} selection={selection} onChange={removeChip} />
          {filters
            .filter(filter => !hasOnlyOneFilter(filter))
            .map(filter => (
              <View
                key={filter.key}
                ref={section => {
                  sections.current[filter.key] = section;
                }}
              >
                <FilterName
                  key={resets}
                  filter={filter}
                  chosen={selection[filter.key]}
                  onChange={chosen => changeInPlace(filter.key, chosen)}
                  onDraft={setIsTyping}
                  onPressAll={() => openValues(filter)}
                />
              </View>
            ))}
        </SheetScrollView>
        {isBusy && <Counting />}
      </View>
      {hasFailed && <CountFailure onRetry={choice.retry} />}
      <ApplyButton
        // The count is out of date after a failed request, and while the user types a price.
        itemsTotalCount={hasFailed || isTyping ? undefined : count}
        title="Показать"
        isBusy={isBusy}
        isHidden={!choice.isChanged && !isTyping}
        onPress={() => choice.apply()}
      />
      <CustomSwipeModal
        visible={areValuesOpen}
        withCustomHeader
        isFullScreen
        isHideBackgroundShadow
        onHideModal={cancelValues}
      >
        {renderValues()}
      </CustomSwipeModal>
    </View>
  );
};

const styles = StyleSheet.create({header: {marginBottom: 0}});
