/*
 * Shows search hints for categories, trademarks, items, popular queries and brands. `show` turns a
 * list of names into hint data and ties a press to an action with the given label. The Dark
 * variants are the same components under a second name.
 */
import {SearchHints} from 'App/components/search/SearchHints';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchHint', args: storyStyles.flex} satisfies StoryFile;

/**
 * `testID` also shapes the data: with 'categoryClick' each hint gets the path 'Посуда', and with
 * another value or none the path is an empty string. If it's left out, the component gets the
 * literal 'testID'.
 */
const show = (names: string[], query: string, label: string, testID?: string) => () => (
  <SearchHints
    data={names.map(name => ({name, categoryPath: testID === 'categoryClick' ? 'Посуда' : ''}))}
    query={query}
    ivuType="test"
    itemsShown={10}
    testID={testID ?? 'testID'}
    onPress={iosAction(label)}
  />
);

const CATEGORIES = ['Табуреты', 'Мыло', 'Верёвки'];

export const Categories = show(CATEGORIES, 'Мыло', 'Open category');
export const CategoriesDark = Categories;
export const Trademarks = show(
  ['Domik', 'Veresk', 'Lukoshko', 'Ochag'],
  'Veresk',
  'Open trademark items list',
);
export const TrademarksDark = Trademarks;
export const Items = show(
  [
    'TX-20',
    'Robo 4.1',
    'Mini-Jet (2 pcs)',
    'Luma S/3',
    'Zoom+ 500',
    'Grill "Camp" 35x25, steel',
    'A-100',
  ],
  'Luma S/3',
  'Open item card',
);
export const ItemsDark = Items;
export const Popular = show(
  ['кружка белая', 'кружка в подарок'],
  'кружка',
  'Search',
  'popularClick',
);
/**
 * The empty query matches no particular name, so the paths are what stands out here.
 */
export const WithPath = show(CATEGORIES, '', 'Open category', 'categoryClick');
export const Brands = show(['Очаг', 'Топтыш'], '', 'Open brand', 'trademarkClick');
