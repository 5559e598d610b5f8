/*
 * Shows the full-screen story viewer at a fixed page and progress. The viewer receives just a
 * group, so its pages have to be in the mock store, under the place id that `getPagesPlaceId`
 * gives for that group.
 */
import {Stories} from 'App/components/stories/Stories';
import {getPagesPlaceId} from 'App/components/stories/storyBanners';
import {Constants} from 'App/config/Constants';
import {View} from 'react-native';
import {action, noop} from '../helpers/action';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {getStoryPages, storyGroups} from '../helpers/storySamples';
import {storyStyles} from '../helpers/storyStyles';

const [group = {}, withVideo = {}, empty = {}] = storyGroups;
const {pageId, pageType} = Constants.banners;
/**
 * Has entries for the first two groups but none for `empty`, which WithoutPages relies on. A group
 * without a place id falls back to the key 0; if both did, the second would overwrite the first.
 */
const places = {
  [getPagesPlaceId(group) ?? 0]: getStoryPages(group),
  [getPagesPlaceId(withVideo) ?? 0]: getStoryPages(withVideo).map(page => ({
    ...page,
    params: {...page.params, sound: '1'},
  })),
};

export default {
  title: 'Stories',
  decorators: withStore({
    catalog: {banners: {[pageType.mainScreen]: {[pageId.catalog]: places}}},
  }),
} satisfies StoryFile;

const show = (shown: typeof group, page: number, isHeld?: boolean) => () => (
  <View style={storyStyles.flex}>
    <Stories
      group={shown}
      page={page}
      progress={0.4}
      isHeld={isHeld}
      onLoad={noop}
      onChangeMissing={noop}
      onHold={action('onHold')}
      onLink={action('onLink')}
      onMute={action('onMute')}
      onClose={action('onClose')}
    />
  </View>
);

export const RegularPages = show(group, 0);
export const SecondPage = show(group, 1);
export const Held = show(group, 0, true);
export const WithSound = show(withVideo, 0);
export const WithoutPages = show(empty, 0);
