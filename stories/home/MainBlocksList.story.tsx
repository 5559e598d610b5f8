import type {HomeBlock} from 'App/api/records/banner';
import {MainBlocksList} from 'App/screens/main/MainBlocksList';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import {categoryTiles, getHomeSample, getHomeSamples, homePage} from '../helpers/homeSamples';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'MainBlocksList'} satisfies StoryFile;

const {banners} = getHomeSample('MainCarousel');
const {items} = getHomeSample('RowProducts');
const strips = getHomeSamples('SingleBanner').map(({banner}) => banner);
const categories = categoryTiles.slice(0, 5).map(({name, src, url}) => ({
  label: name,
  image_src: src,
  url,
}));

/** The shop's own page, and the kinds of blocks that it doesn't have. */
const blocks: HomeBlock[] = [
  ...homePage,
  {type: 'ProductCarousel', data: {title: 'Вам понравится', moreUrl: '/hit/', items}},
  {type: 'HorizontalOffers', data: {banners: strips, moreUrl: '/all-offers/'}},
  {type: 'BigHighBanner', data: {title: 'Выбор недели', banner: banners[2]}},
  {type: 'Categories', data: {title: 'Категории', items: categories}},
  {type: 'SocialMedia', data: getHomeSample('LinkIcons')},
].map((block, index) => ({...block, id: index + 1}));

const show =
  (from: number, isStretchedMainScreenPhoto = false) =>
  () => (
    <MockStore state={{stuff: {isConnected: true, appManifest: {isStretchedMainScreenPhoto}}}}>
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

export const Regular14 = show(0);
export const Stretched14 = show(0, true);
export const Regular48 = show(4);
export const Stretched48 = show(4, true);
export const Regular812 = show(8);
export const Stretched812 = show(8, true);
export const Regular1216 = show(12);
export const Stretched1216 = show(12, true);
export const Regular1720 = show(16);
export const Stretched1720 = show(16, true);
