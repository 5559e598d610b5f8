/*
 * Shows the search history with and without recommendations, in a box of fixed height. `show`
 * takes the entries and an optional list of labels. Clearing the history runs a labelled action,
 * while `onPress` is a no-op.
 */
import type {SearchHistoryEntry} from 'App/api/records/user';
import {SearchHistory} from 'App/components/search/SearchHistory';
import {View} from 'react-native';
import {iosAction, noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchHistory', args: storyStyles.flex} satisfies StoryFile;

/**
 * Search entries have just a name, while categories and trademarks also carry an `id` and a `url`.
 * The ids repeat, so they can't tell these entries apart; the names can.
 */
const history: SearchHistoryEntry[] = [
  {type: 'search', name: 'Шампанское'},
  {type: 'category', name: 'Табурет', id: 1, url: ''},
  {type: 'search', name: 'Ёлка'},
  {type: 'trademark', name: 'Мыло', id: 1, url: ''},
  {type: 'search', name: 'Мандарины'},
  {type: 'search', name: 'Верёвка'},
  {type: 'category', name: 'Гирлянды', id: 1, url: ''},
  {type: 'category', name: 'Ритуальные венки', id: 1, url: ''},
];

/**
 * Without `labels` the recommendations aren't empty: they still hold one block of type 'labels'
 * with no items.
 */
const show =
  (searchHistory: SearchHistoryEntry[], labels: string[] = []) =>
  () => (
    <View style={{height: 520}}>
      <SearchHistory
        searchHistory={searchHistory}
        searchRecommendations={[{type: 'labels', items: labels}]}
        clearHistory={iosAction('History will be cleared')}
        onPress={noop}
      />
    </View>
  );

export const Regular = show(history);
export const RegularDark = Regular;
/**
 * The slice keeps 'Шампанское' and 'Табурет', one search and one category, and leaves `history`
 * itself unchanged.
 */
export const WithRecommendations = show(history.slice(0, 2), ['кружка', 'рюкзак школьный']);
