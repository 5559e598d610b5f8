import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {SortList} from 'App/components/filters/bar/SortList';
import type {IconComponent} from 'App/components/icons';
import {WishItem} from 'App/components/icons';
import {Download, Trash} from 'App/components/icons/actions';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {HidingBar} from 'App/components/ui/layout/HidingBar';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemsProfileDeclension, pluralize} from 'App/helpers/text/plurals';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {selectIsAllSelected} from 'App/store/cart/selection';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {useCartActions} from './useCartActions';

const TITLE_HEIGHT = 56;
const ACTIONS_HEIGHT = 48;

/** If no item can be bought, the bar has only a title. */
export const useNavBarHeight = () =>
  useAppSelector(({cart}) => !!cart.meta?.totalCount)
    ? TITLE_HEIGHT + ACTIONS_HEIGHT
    : TITLE_HEIGHT;

export const CartNavBarComponent = ({isHidden = false}: {isHidden?: boolean}) => {
  const {totalItemsCount: total = 0, notAvailableItemsCount: unavailable = 0} =
    useAppSelector(cartInfoSelector);
  const hasAvailableItems = useAppSelector(({cart}) => !!cart.meta?.totalCount);
  const {route} = usePressOrigin();
  const styles = useStyles();
  const areAllUnavailable = unavailable === total;
  return (
    <HidingBar isHidden={isHidden} style={styles.bar}>
      <View style={styles.titleBar}>
        <View>
          <FText style={styles.title} accessibilityRole="header">
            Корзина
          </FText>
          {total > 0 && (
            <FText style={styles.subtitle} testID="cartSubtitle">
              {!areAllUnavailable && getItemsProfileDeclension(total)}
              {unavailable > 0 && !areAllUnavailable && ' • '}
              {unavailable > 0 && (
                <FText style={styles.gone}>
                  {`${unavailable} ${pluralize(unavailable, 'недоступен', 'недоступно', 'недоступно')}`}
                </FText>
              )}
            </FText>
          )}
        </View>
        {!areAllUnavailable && (
          <View style={styles.sort}>
            <SortList
              sortType={Constants.sortType.cart}
              onSortSelected={sort => IvuAnalytics.sort(sort, route)}
            />
          </View>
        )}
      </View>
      {hasAvailableItems && <ActionBar />}
      {total > 0 && <Separator />}
    </HidingBar>
  );
};

const ActionBar = () => {
  const dispatch = useAppDispatch();
  const isAllSelected = useAppSelector(selectIsAllSelected);
  const hasSelected = useAppSelector(({cart}) => !!cart.info.itemsCount);
  const {isDownloading, download, askToWish, askToClear} = useCartActions();
  const styles = useStyles();
  const toggleAll = () =>
    dispatch(cartActions.changeCalculatedItemRequest({isSelected: !isAllSelected}));
  return (
    <View style={styles.actions}>
      <TouchableOpacity
        style={styles.all}
        onPress={toggleAll}
        accessibilityRole="checkbox"
        accessibilityLabel="Выбрать все"
        aria-checked={isAllSelected}
        testID="selectAll"
      >
        <ItemCheckBox isSelected={isAllSelected} />
        <FText style={styles.allText}>Выбрать все</FText>
      </TouchableOpacity>
      {hasSelected && (
        <View style={styles.icons}>
          {isDownloading ? (
            <Loader size={20} />
          ) : (
            <Action Icon={Download} label="Скачать список товаров" onPress={download} />
          )}
          <Action Icon={WishItem} label="Массовое добавление в избранное" onPress={askToWish} />
          <Action Icon={Trash} label="Удалить" onPress={askToClear} />
        </View>
      )}
    </View>
  );
};

type ActionProps = {Icon: IconComponent; label: string; onPress: () => void};

const Action = ({Icon, label, onPress}: ActionProps) => {
  const theme = useTheme();
  return (
    <TouchableOpacity
      onPress={onPress}
      hitSlop={Metrics.hitSlopSize}
      accessibilityRole="button"
      accessibilityLabel={label}
    >
      <Icon color={theme.text} />
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  // The bar comes before the list, so that screen readers read it first. `zIndex` still puts it on
  // top.
  bar: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0},
  titleBar: {
    height: TITLE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 24,
    paddingHorizontal: LAYOUT_INDENT,
  },
  title: {...Fonts.type.bold20, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textSecondary},
  gone: {color: theme.warning},
  sort: {flexShrink: 1},
  actions: {
    height: ACTIONS_HEIGHT - 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: LAYOUT_INDENT,
  },
  all: {height: '100%', flexDirection: 'row', alignItems: 'center', columnGap: 12},
  allText: {...Fonts.type.base14, color: theme.text},
  icons: {flexDirection: 'row', alignItems: 'center', columnGap: 24},
}));
