/*
 * Shows the mood block with all moods and with one, and a single item with and without a rating.
 */
import type {ServerItem} from 'App/api/records/item';
import {getMoods} from 'App/fixtures/responses/home';
import {MoodBlock, MoodItem} from 'App/screens/main/MoodBlock';
import type {StoryFile} from '../helpers/story';

export default {title: 'MoodBlock'} satisfies StoryFile;

const moods = getMoods();
const [item] = moods[0]?.items ?? [];

export const Regular = () => <MoodBlock moods={moods} />;
export const OneMood = () => <MoodBlock moods={moods.slice(0, 1)} />;
/**
 * Renders nothing when the fixture's first mood has no items.
 */
export const Item = () => item && <MoodItem item={item} index={0} />;

/**
 * The undefined fields follow the spread, so they erase the sample's ratings.
 */
const unrated: ServerItem = {...item, id: 1, averageRating: undefined, rating: undefined};
export const ItemWithoutRating = () => <MoodItem item={unrated} index={0} />;
