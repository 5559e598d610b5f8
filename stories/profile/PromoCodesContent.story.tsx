/*
 * Renders PromoCodesContent as a filled list, an empty one, one without a discount header and one
 * that is loading.
 */
import type {PromoCode} from 'App/api/records/promotion';
import type {PagedListData} from 'App/components/itemList/usePagedList';
import {DiscountContent} from 'App/components/profile/DiscountContent';
import {PromoCodesContent} from 'App/components/profile/PromoCodesContent';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Fixtures} from 'App/fixtures/Fixtures';
import {View} from 'react-native';
import {loadedPages} from '../helpers/loadedPages';
import type {StoryFile} from '../helpers/story';

export default {title: 'PromoCodesContent'} satisfies StoryFile;

const {items} = Fixtures.promoCodesResponse;

/**
 * state is spread over loadedPages, so a story names just the paging fields it changes. The header
 * is null without discounts, while the empty element is passed in every case.
 */
const show = (state: Partial<PagedListData<PromoCode>>, hasDiscounts: boolean) => () => (
  <View style={{height: 760}}>
    <PromoCodesContent
      promoCodes={{...loadedPages, ...state}}
      header={hasDiscounts ? <DiscountContent discounts={Fixtures.personalDiscounts} /> : null}
      empty={<EmptyData type="profilePromoCodes" />}
    />
  </View>
);

export const Regular = show({items}, true);
export const RegularDark = Regular;
/**
 * Pairs an empty list with a discount header, so both have to fit together.
 */
export const Empty = show({items: []}, true);
export const WithoutDiscounts = show({items}, false);
/**
 * Keeps the items while both loading flags are set.
 */
export const Loader = show({items, isLoading: true, isLoadingMore: true}, false);
