import type {ResolvedRoute} from 'App/api/records/app';
import {renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {linkBindings} from 'App/workers/links';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import {HeaderTitleList} from './HeaderTitleList';

const referer = '/sale/toys/';
const slice = 'has_discount';

test.each([
  {
    source: 'the screen that opened the list',
    params: {title: 'Игрушки', slice},
    resolvedParams: {slice},
    title: 'Игрушки',
    requests: 0,
  },
  {
    source: 'its discount filter if the list has no category',
    params: {slice},
    resolvedParams: {slice},
    title: 'Скидки',
    requests: 0,
  },
  {
    source: "the website's page at its URL if the list has no category or filter",
    params: {isItemList: true},
    resolvedParams: {},
    title: 'Распродажа',
    requests: 1,
  },
  {
    source: "the website's page at its URL if the list has both a category and a discount filter",
    params: {slice, categoryId: 5},
    resolvedParams: {slice, categoryId: 5},
    title: 'Распродажа',
    requests: 1,
  },
  {
    source: 'its discount filter if its URL leads to another category',
    params: {slice, categoryId: 5},
    resolvedParams: {slice, categoryId: 6},
    title: 'Скидки',
    requests: 1,
  },
])('the title of a list comes from $source', async ({params, resolvedParams, title, requests}) => {
  const route: ResolvedRoute = {
    routeName: 'ItemList',
    params: {...resolvedParams, title: 'Распродажа'},
  };
  const getRouteForLinks = mockSuccess([route]);
  const {store} = startTestStore({getRouteForLinks}, ...linkBindings);
  renderInApp(
    <PressOriginProvider route={{key: 'a', name: 'ItemList', params: {...params, referer}}}>
      <HeaderTitleList />
    </PressOriginProvider>,
    {store},
  );
  await act(flushPromises);
  expect(screen.getByRole('header')).toHaveTextContent(title);
  expect(getRouteForLinks).toHaveBeenCalledTimes(requests);
});
