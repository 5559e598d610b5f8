/*
 * Shows the list row of the search bar for several queries and item counts, and the fake search
 * bar as a stub and in focus. `show` takes the two inputs of the row by different routes: the
 * query goes into the mock store as `catalog.q`, the count is a prop.
 */
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {SearchBarItemList} from 'App/components/search/searchBars';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'SearchBarList'} satisfies StoryFile;

const show = (q: string, totalCount: number) => () => (
  <MockStore state={{catalog: {q}}}>
    <SearchBarItemList totalCount={totalCount} withIcon={false} />
  </MockStore>
);
const LONG = 'Длинный поисковый запрос что бы скрыло';

export const Dark = show(LONG, 54);
export const Light = show(LONG, 185);
/**
 * The count of 0 covers a query that finds nothing.
 */
export const Empty = show('Шаапка', 0);
export const Small = Empty;

/** Search button at the top of the home page. */
export const Stub = () => <FakeSearchBar isStub onPress={iosAction('open search')} />;
export const Focused = () => <FakeSearchBar focus query="Кепка" />;
