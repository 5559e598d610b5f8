/*
 * Shows one product tile with the mock item statuses, with and without its rating and badges.
 */
import {Tile} from 'App/components/home/Tile';
import {Fixtures} from 'App/fixtures/Fixtures';
import {View} from 'react-native';
import {withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Tile',
  args: storyStyles.cartButtonDecoration,
  decorators: withItemStatuses,
} satisfies StoryFile;

/**
 * Removes the two fields from a copy, so the fixture stays whole for WithRatingAndBadges. `Sample`
 * accepts the result only while both are optional in the tile's type.
 */
const {badges: _badges, averageRating: _rating, ...plain} = Fixtures.tile;

const Sample = ({item}: {item: typeof Fixtures.tile}) => (
  <View>
    <Tile item={item} index={0} testID="test" />
  </View>
);

export const Regular = () => <Sample item={plain} />;
export const RegularDark = Regular;
export const WithRatingAndBadges = () => <Sample item={Fixtures.tile} />;
export const WithRatingAndBadgesDark = WithRatingAndBadges;
