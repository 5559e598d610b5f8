/*
 * Shows the search bar content for queries of different lengths. The component gets no props, so
 * the query that `show` puts into the mock store as `catalog.q` is what tells the variants apart.
 */
import {SearchBarContent} from 'App/components/search/searchBars';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'SearchBarContent'} satisfies StoryFile;

const show = (q: string) => () => (
  <MockStore state={{catalog: {q}}}>
    <SearchBarContent />
  </MockStore>
);

export const Regular = show('Шаапка');
export const RegularDark = show('Длинный поисковый запрос что бы скрыло');
/** Too short for a search. */
export const OneLetter = show('Ш');
