/*
 * Shows the header of a search list with two types of query suggestion and a category chip. `show`
 * builds a mock store that holds one list under `SEARCH_LIST_ID` and passes the same id to the
 * header. The two have to match, because the id is what links the header to its list.
 */
import {SearchListHeader} from 'App/components/search/SearchListHeader';
import {getPicture} from 'App/fixtures/shop/pictures';
import {noop} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import {SEARCH_LIST_ID} from '../helpers/searchSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchListHeader', args: storyStyles.marginHorizontal} satisfies StoryFile;

/**
 * The second argument and its field both have defaults, so `show('misspell')` sets
 * `isUnauthorizedMature` to true. The chip's `needBlur` is the opposite of that flag: passing
 * false marks the chip for blurring, so the store and the chip can't contradict each other.
 */
const show =
  (type: 'misspell' | 'searchWithOr', {isUnauthorizedMature = true} = {}) =>
  () => (
    <MockStore
      state={{
        stuff: {isUnauthorizedMature},
        catalog: {
          itemLists: {
            [SEARCH_LIST_ID]: {
              suggest: {q: 'Кепка', type},
              categoryChips: [
                {
                  id: 3465,
                  name: 'Мангалы, барбекю, решётки',
                  image: getPicture('garden'),
                  needBlur: !isUnauthorizedMature,
                },
              ],
            },
          },
        },
      }}
    >
      <SearchListHeader
        itemListID={SEARCH_LIST_ID}
        query="кепка"
        selectedFilterName="Одежда и обувь"
        onClearFilters={noop}
        onPressChips={noop}
      />
    </MockStore>
  );

export const SearchWithOr = show('searchWithOr');
export const SearchWithOrDark = SearchWithOr;
export const Misspell = show('misspell');
export const MisspellDark = Misspell;
/** For a guest who hasn't confirmed that they are an adult. */
export const UnauthLight = show('misspell', {isUnauthorizedMature: false});
