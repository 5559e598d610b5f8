import type {Item} from 'App/api/records/item';
import {ComparisonListCounter} from 'App/components/icons';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type CompareToggleProps = {item: Item; style?: StyleProp<ViewStyle>};

/** Adds an item to the comparison, or opens the one that has it. */
export const CompareToggle = ({item, style}: CompareToggleProps) => {
  const dispatch = useAppDispatch();
  const {algo} = usePressOrigin();
  const categoryId = useAppSelector(
    state => selectItemStatus(state, item.id).comparison_category_id,
  );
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
