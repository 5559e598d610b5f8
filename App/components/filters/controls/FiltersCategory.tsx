import type {CatalogFilter} from 'App/api/records/filters';
import {ApplyButton} from 'App/components/filters/ApplyButton';
import {CountFailure} from 'App/components/filters/CountFailure';
import {Counting} from 'App/components/filters/Counting';
import {CustomSwipeModalHeader} from 'App/components/ui/sheet/CustomSwipeModalHeader';
import {SheetBack} from 'App/components/ui/sheet/SheetBack';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';
import {CategoryRows} from './CategoryRows';

type FiltersCategoryProps = {
  filter: CatalogFilter;
  isBusy?: boolean;
  /** Whether the request after the last selection has failed. */
  hasFailed?: boolean;
  onRetry?: () => void;
  /** Selects a category, which loads its subcategories. */
  onChange: (ids?: (number | string)[]) => void;
  onDone: () => void;
  onClose: () => void;
};

/** Content of the sheet with all categories of a list. */
export const FiltersCategory = ({
  filter,
  isBusy,
  hasFailed,
  onRetry,
  ...props
}: FiltersCategoryProps) => (
  <>
    <CustomSwipeModalHeader
      headerTitle="Уточните категорию"
      headerStyles={styles.header}
      // An icon, because a text button would leave too little space for the title.
      HeaderLeftIcon={SheetBack}
      onPressHeaderLeftButton={props.onClose}
    />
    <View style={styles.body}>
      <SheetScrollView contentContainerStyle={styles.rows} testID="categoryList">
        <CategoryRows filter={filter} indent={16} onChange={props.onChange} />
      </SheetScrollView>
      {isBusy && <Counting />}
    </View>
    {hasFailed && onRetry && <CountFailure onRetry={onRetry} />}
    <ApplyButton isBusy={isBusy} onPress={props.onDone} />
  </>
);

const styles = StyleSheet.create({
  header: {marginBottom: 0},
  body: {flexGrow: 1, flexShrink: 1},
  rows: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 16},
});
