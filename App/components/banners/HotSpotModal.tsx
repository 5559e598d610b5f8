import type {Item} from 'App/api/records/item';
import {ItemCalc} from 'App/components/cart/ItemCalc';
import {getBadges} from 'App/components/items/badgeLabels';
import {CardHeart, CardRating} from 'App/components/items/card/cardParts';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {Price} from 'App/components/items/Price';
import {PropertyLabel} from 'App/components/items/PropertyLabel';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getBalanceText, getCalcRules} from 'App/helpers/item/calculator';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {getItemPrice} from 'App/helpers/item/prices';
import {catalogActions} from 'App/store/catalog';
import {selectItemById, selectItemPage} from 'App/store/catalog/itemPage';
import {itemStatusActions, selectItemStatus} from 'App/store/itemStatus';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent} from 'react';
import {TouchableOpacity, View} from 'react-native';

/**
 * Content of the sheet with an item from a banner. The user can add the item to the cart or the
 * favourites, or open its page.
 */
export const HotSpotModal = ({itemId, onShown}: SheetParams['HotSpot']) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const item = useAppSelector(state => selectItemById(state, itemId));
  const {hasFailed, isMissing} = useAppSelector(state => selectItemPage(state, itemId));

  const load = () => {
    dispatch(catalogActions.itemRequestByField('id', itemId));
    dispatch(itemStatusActions.itemStatusRequest({ids: itemId}));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: load once each time the sheet opens
  useEffect(load, [itemId]);
  const {url} = item;
  const report = useEffectEvent(onShown);
  useEffect(() => {
    if (url) {
      report(url);
    }
  }, [url]);

  if (item.id) {
    return <ItemOfBanner item={item as Item} />;
  }
  return (
    <View style={styles.placeholder}>
      {hasFailed || isMissing ? (
        <RetryLine text="Не удалось загрузить товар." onPress={load} />
      ) : (
        <Loader size={20} style={styles.loader} darkStyle={styles.loader} />
      )}
    </View>
  );
};

const ItemOfBanner = ({item}: {item: Item}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const openItem = useOpenItem();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const {price, maxPrice, discount} = getItemPrice(item, status);
  const badge = getBadges(item).find(({type}) => type === 'b-discount');
  const discountLabel = badge?.definitions?.discountPercent?.value;
  const close = () => dispatch(stuffActions.hideSwipeModal());
  return (
    <>
      <TouchableOpacity
        style={styles.item}
        activeOpacity={1}
        onPress={() => {
          openItem(item, 1);
          close();
        }}
        accessibilityRole="link"
        accessibilityLabel={item.name}
        testID="hotSpotItem"
      >
        <ImageWithErrorHandler
          source={{uri: getItemPhotoUrl(item)}}
          style={styles.photo}
          isRounded
        />
        <View style={styles.texts}>
          <FText style={styles.name} numberOfLines={2}>
            {item.name}
          </FText>
          <View style={styles.marks}>
            {!!discountLabel && <PropertyLabel title={discountLabel} color={badge?.textColor} />}
            <CardRating item={item} />
          </View>
          <Price
            price={price}
            oldPrice={discount ? maxPrice : undefined}
            // Omit the discount if there is a label, because the label contains the discount.
            discount={discountLabel ? undefined : discount}
            currencySign={sign}
            isHorizontal
          />
        </View>
      </TouchableOpacity>
      <View style={styles.footer}>
        <View style={styles.texts}>
          <ItemCalc
            item={item}
            subtitle={getCalcRules(status)}
            balance={getBalanceText(status)}
            hideRules
            onPressCart={close}
          />
        </View>
        <CardHeart item={item} isBesidePhoto style={styles.heart} />
      </View>
    </>
  );
};

const useStyles = themed(theme => ({
  placeholder: {height: 96, justifyContent: 'center', paddingHorizontal: LAYOUT_INDENT},
  loader: {height: 48},
  item: {flexDirection: 'row', columnGap: 12, padding: LAYOUT_INDENT, paddingTop: 0},
  photo: {width: 80, height: 80},
  texts: {flex: 1},
  name: {...Fonts.type.base14, marginBottom: 8, color: theme.text},
  marks: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 4},
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    padding: LAYOUT_INDENT,
    borderTopWidth: 1,
    borderColor: theme.barBorder,
  },
  heart: {width: 48, height: 48},
}));
