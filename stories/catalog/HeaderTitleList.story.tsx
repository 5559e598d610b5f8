/*
 * Renders a list title from context alone: the route provider carries the title and the mocked
 * store the total count.
 */
import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'HeaderTitleList',
  decorators: withStore({catalog: {itemLists: {list: {meta: {totalCount: 10_000}}}}}),
} satisfies StoryFile;

/**
 * `key` equals the `list` entry under `itemLists` in the store above, so change the two together.
 */
const route: ActiveRoute = {
  key: 'list',
  name: 'Category',
  params: {title: 'Посуда для дома и дачи'},
};

export const Regular = () => (
  <PressOriginProvider route={route}>
    <HeaderTitleList />
  </PressOriginProvider>
);
export const RegularDark = Regular;
