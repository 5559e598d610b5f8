/*
 * Shows the home page's block list in portions of four, each in a regular and, for most, a
 * stretched variant. `blocks` joins the sample home page with extra block types and numbers them
 * by position from 1, replacing any ids they had. `show` cuts a portion and wraps it in a mock
 * store, which supplies the user, city, story groups and item statuses that the page data lacks.
 */
import type {HomeBlock} from 'App/api/records/banner';
import {STORY_GROUPS_PLACE_ID} from 'App/components/stories/storyBanners';
import {Constants} from 'App/config/Constants';
import {sampleItems} from 'App/fixtures/shop/items';
import {MainBlocksList} from 'App/screens/main/MainBlocksList';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import {categoryTiles, getHomeSample, getHomeSamples, homePage} from '../helpers/homeSamples';
import {type MockState, MockStore} from '../helpers/MockStore';
import {sampleVideo} from '../helpers/sampleVideo';
import type {StoryFile} from '../helpers/story';
import {storyGroups} from '../helpers/storySamples';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'MainBlocksList'} satisfies StoryFile;

const {banners} = getHomeSample('MainCarousel');
const {items} = getHomeSample('RowProducts');
// Skip the banner with a timer, because only the block `SingleBanner` shows timers.
const strips = getHomeSamples('SingleBanner').flatMap(({banner}) => (banner.timer ? [] : banner));
/**
 * Five tiles, with their fields renamed to those that the `Categories` block takes.
 */
const categories = categoryTiles.slice(0, 5).map(({name, src, url}) => ({
  label: name,
  image_src: src,
  url,
}));

/** All blocks of the sample shop's home page, and the block types that it doesn't contain. */
const blocks: HomeBlock[] = [
  ...homePage,
  {type: 'ProductCarousel', data: {title: 'Вам понравится', moreUrl: '/hit/', items}},
  {type: 'HorizontalOffers', data: {banners: strips, moreUrl: '/all-offers/'}},
  {type: 'VideoBanner', data: {...banners[2], video_src: sampleVideo}},
  {type: 'Categories', data: {title: 'Категории', items: categories}},
  {type: 'SocialMedia', data: getHomeSample('LinkIcons')},
].map((block, index) => ({...block, id: index + 1}));

const {pageId, pageType} = Constants.banners;
const inStock = {is_available_in_settlement: true, is_enough: true};

/** Data that the blocks load separately from the page. */
const state: MockState = {
  user: {user: {id: 1, is_bonus_enabled: true}, bonus: 7258},
  location: {selectedCity: {id: 1, name: 'Екатеринбург'}},
  catalog: {
    banners: {[pageType.mainScreen]: {[pageId.catalog]: {[STORY_GROUPS_PLACE_ID]: storyGroups}}},
  },
  itemStatus: {
    list: {home: Object.fromEntries(sampleItems.map(({id}) => [id, {...inStock, id}]))},
  },
};

/**
 * `from` is a zero-based index, while the story names count from 1: `show(4)` takes indexes 4 to
 * 7, which are the blocks with ids 5 to 8. Adding or removing a block on the sample page therefore
 * shifts what later stories show. `stuff` is set here rather than in `state` because the manifest
 * depends on `isStretched`.
 */
const show =
  (from: number, {isStretched = false} = {}) =>
  () => (
    <MockStore
      state={{
        ...state,
        stuff: {
          isConnected: true,
          appManifest: {isStretchedMainScreenPhoto: isStretched, showBonus: true},
        },
      }}
    >
      <View style={storyStyles.flex}>
        <MainBlocksList
          data={blocks.slice(from, from + 4)}
          isFocused
          listRef={{current: null}}
          onEndReached={noop}
          onRefresh={noop}
        />
      </View>
    </MockStore>
  );

export const Regular1To4 = show(0);
export const Stretched1To4 = show(0, {isStretched: true});
export const Regular5To8 = show(4);
export const Stretched5To8 = show(4, {isStretched: true});
export const Regular9To12 = show(8);
export const Stretched9To12 = show(8, {isStretched: true});
export const Regular13To16 = show(12);
export const Stretched13To16 = show(12, {isStretched: true});
export const Regular17To20 = show(16);
export const Stretched17To20 = show(16, {isStretched: true});
/**
 * `slice` doesn't fail past the end, so this portion holds just what is left if there are fewer
 * than 24 blocks.
 */
export const Regular21To24 = show(20);
