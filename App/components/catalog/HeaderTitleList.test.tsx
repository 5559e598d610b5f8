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
  {what: 'opener', params: {title: 'Игрушки', slice}, named: {slice}, title: 'Игрушки', asks: 0},
  {what: 'kind', params: {slice}, named: {slice}, title: 'Скидки', asks: 0},
  {what: 'path', params: {isItemList: true}, named: {}, title: 'Распродажа', asks: 1},
  {
    what: 'path, which tells more than its parts',
    params: {slice, categoryId: 5},
    named: {slice, categoryId: 5},
    title: 'Распродажа',
    asks: 1,
  },
  {
    what: 'parts, where the path is that of other goods',
    params: {slice, categoryId: 5},
    named: {slice, categoryId: 6},
    title: 'Скидки',
    asks: 1,
  },
])('the title of a list comes from $source', async ({params, named, title, asks}) => {
  const route: ResolvedRoute = {routeName: 'ItemList', params: {...named, title: 'Распродажа'}};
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
  expect(getRouteForLinks).toHaveBeenCalledTimes(asks);
});
