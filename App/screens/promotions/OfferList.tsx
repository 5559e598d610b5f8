import type {OfferType} from 'App/api/records/catalog';
import {PromotionBanner} from 'App/components/banners/PromotionBanner';
import {ItemList} from 'App/components/itemList/ItemList';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {catalogActions} from 'App/store/catalog';
import {selectPromotions} from 'App/store/catalog/offers';
import {getSelectedCityId} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';
import {selectDay} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, useWindowDimensions, View} from 'react-native';
import type {OfferContentProps} from './OfferContent';
import {SwipeArea} from './SwipeArea';

const SUPER_PRICE = 'SuperPrice';

const getColumns = (width: number) => {
  if (width < 480) {
    return 1;
  }
  return width < 720 ? 2 : 3;
};

/** Loads the promotions of one kind. They reload for another city, and on the next day. */
const usePromotions = ({type = '', url = ''}: OfferType) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const day = useAppSelector(selectDay);
  const queryKey = toQueryKey({url, cityId, day});
  const load = (page: number) =>
    dispatch(catalogActions.promoPageRequest({offerType: type, url, page, queryKey}));
  return usePagedList(
    useAppSelector(state => selectPromotions(state, type)),
    {queryKey, load},
  );
};

/** Link to the items of all "Суперцены" promotions. */
const AllItems = () => {
  const push = usePushOnce();
  const styles = useStyles();
  const open = () =>
    push('ItemList', {
      slice: 'is_loco',
      title: 'Суперцены',
      pageType: 'superprice',
      fullSlug: '/superprice/',
    });
  return (
    <TouchableOpacity
      style={styles.allItems}
      onPress={open}
      accessibilityRole="link"
      accessibilityLabel="Все товары"
      testID="allItems"
    >
      <FText style={styles.allItemsText}>Все товары</FText>
    </TouchableOpacity>
  );
};

export const OfferList = ({offer, header, onSwipe}: OfferContentProps) => {
  const list = usePromotions(offer);
  const {width} = useWindowDimensions();
  const styles = useStyles();
  const isSuperPrice = offer.type === SUPER_PRICE;
  const columns = isSuperPrice ? 1 : getColumns(width);
  return (
    <Page>
      <ItemList
        list={list}
        columns={columns}
        header={
          <>
            {header}
            {isSuperPrice && !!list.items?.length && <AllItems />}
          </>
        }
        renderItem={promotion => (
          <SwipeArea onSwipe={onSwipe}>
            <View style={columns === 1 && styles.single}>
              <PromotionBanner
                banner={promotion}
                pageType={offer.type}
                isSuperPrice={isSuperPrice}
              />
            </View>
          </SwipeArea>
        )}
        loader={<Loader style={styles.loader} />}
        empty={
          <SwipeArea onSwipe={onSwipe}>
            <EmptyData type="promotions" />
          </SwipeArea>
        }
        testID={`offerScreen_${offer.type}`}
      />
    </Page>
  );
};

const useStyles = themed(theme => ({
  loader: {height: 240},
  single: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 12},
  allItems: {
    ...getCardStyle(theme),
    alignItems: 'center',
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 12,
    padding: 12,
  },
  allItemsText: {...Fonts.type.bold16, color: theme.text},
}));
