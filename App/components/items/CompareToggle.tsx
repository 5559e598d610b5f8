import type {Item} from 'App/api/records/item';
import {ComparisonListCounter} from 'App/components/icons';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {catalogActions} from 'App/store/catalog';
import {selectIsComparisonChanging} from 'App/store/catalog/comparison';
import {selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';

type CompareToggleProps = {
  item: Item;
  isBesidePhoto?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * Adds an item to the comparison. If the item is already there, opens the comparison, or removes
 * the item if `isBesidePhoto` is set.
 */
export const CompareToggle = ({item, isBesidePhoto, style}: CompareToggleProps) => {
  const isDarkMode = useIsDarkMode();
  const dispatch = useAppDispatch();
  const {algo} = usePressOrigin();
  const categoryId = useAppSelector(
    state => selectItemStatus(state, item.id).comparison_category_id,
  );
  const isBusy = useAppSelector(state => selectIsComparisonChanging(state, item.id));
  const press = () => {
    const {id: itemId, sid: itemSid} = item;
    if (!categoryId) {
      // Most buttons on the photo belong to recommendations. If no algorithm is given, report the
      // default one to analytics.
      const defaultAlgo = isBesidePhoto ? undefined : Constants.recommendationTypes._cart.algo;
      dispatch(catalogActions.addItemsToCompare(itemId, algo ?? defaultAlgo));
    } else if (isBesidePhoto) {
      dispatch(catalogActions.removeItemFromCompare({itemId, categoryId, itemSid}));
    } else {
      const category = {id: categoryId};
      dispatch(stuffActions.handlerAction('comparisonItemNavigate', {category, itemSid}));
    }
  };
  const nextLabel = isBesidePhoto ? 'Убрать из сравнения' : 'Открыть сравнение';
  return (
    <TouchableOpacity
      style={[style, isBusy && styles.busy]}
      disabled={isBusy}
      aria-busy={isBusy}
      activeOpacity={1}
      hitSlop={Metrics.hitSlopWishSize}
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={categoryId ? nextLabel : 'Добавить к сравнению'}
    >
      <ComparisonListCounter
        withBorder={!isBesidePhoto}
        isChecked={!!categoryId}
        isDarkMode={isDarkMode}
      />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({busy: {opacity: 0.4}});
