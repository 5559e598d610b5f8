import type {BlockRecord} from 'App/api/records/block';
import {Blocks} from 'App/components/blocks/Blocks';
import {Block, BlockContextProvider} from 'App/components/blocks/NestedBlocks';
import {renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {blockBindings} from 'App/workers/blocks';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';

const groups = [
  {
    queryParam: 'status',
    items: [
      {label: 'Получен', value: 2},
      {label: 'Отменён', value: 3},
    ],
  },
];

const list: BlockRecord = {
  component: 'List',
  props: {
    uri: '/orders/',
    hasCustomHeader: true,
    headerComponent: {
      component: 'FilterAndSortBar',
      props: {items: [{type: 'modalFilters', params: {title: 'Фильтры', items: groups}}]},
    },
  },
};

test('a server-driven list reloads when its filters are applied, but not when their sheet is closed', async () => {
  await Sheet.load();
  const customGetRequest = mockSuccess({items: []});
  const {store} = startTestStore({customGetRequest}, ...blockBindings);
  renderInApp(
    <BlockContextProvider types={Blocks} isInScroll>
      <Block record={list} />
    </BlockContextProvider>,
    {store},
  );
  await act(flushPromises);
  const press = (find: () => ReturnType<typeof screen.getByText>) =>
    act(async () => {
      fireEvent.press(find());
      await flushPromises();
    });
  const open = () => press(() => screen.getByLabelText('Показать фильтры'));

  await open();
  await press(() => screen.getByText('Отменён'));
  await press(() => screen.getByTestId('headerRightButton'));
  expect(customGetRequest).toHaveBeenCalledTimes(1);

  await open();
  await press(() => screen.getByText('Получен'));
  await press(() => screen.getByTestId('applyButton'));
  expect(customGetRequest).toHaveBeenCalledTimes(2);
  expect(customGetRequest.mock.calls.at(-1)?.[1]).toMatchObject({status: '2'});
});
