import type {Item} from 'App/api/records/item';
import {ComparisonListCounter} from 'App/components/icons';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type CompareToggleProps = {
  item: Item;
  /** The comparison that has the item already. */
  categoryId?: number | null;
  /** The recommendations that the item is one of. */
  algo?: string;
  style?: StyleProp<ViewStyle>;
};

/** Adds an item to the comparison, or opens the one that has it. */
export const CompareToggle = ({item, categoryId, algo, style}: CompareToggleProps) => {
  const dispatch = useAppDispatch();
  const press = () =>
    dispatch(
      categoryId
        ? stuffActions.handlerAction('comparisonItemNavigate', {
            category: {id: categoryId},
            itemSid: item.sid,
          })
        : catalogActions.addItemsToCompare(
            item.id,
            algo ?? Constants.recommendationTypes._cart.algo,
          ),
    );
  return (
    <TouchableOpacity
      style={style}
      activeOpacity={1}
      hitSlop={Metrics.hitSlopWishSize}
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={categoryId ? 'Открыть сравнение' : 'Добавить к сравнению'}
    >
      <ComparisonListCounter withBorder isChecked={!!categoryId} />
    </TouchableOpacity>
  );
};
