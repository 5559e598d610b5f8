import {press, renderInApp} from 'App/components/renderInApp';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {daDataBindings} from 'App/workers/location/daDataBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import LegalEntitiesSearchScreen from './LegalEntitiesSearchScreen';

const company = {name: 'ООО «Ромашка»', inn: '66', type: 'LEGAL'};

const open = (getLegalEntities = mockSuccess({items: [company]})) => {
  const {store} = startTestStore({getLegalEntities}, ...daDataBindings);
  const before = {inn: '77', legal_address: 'г Омск', taxation_system: 2};
  store.dispatch(orderDraftActions.updateOrderData({legalEntity: before, person_type: 3}));
  let isOpen = true;
  const goBack = jest.fn(() => {
    isOpen = false;
  });
  const navigation = {goBack, isFocused: () => isOpen} as never;
  const getScreen = (query: string) => (
    <LegalEntitiesSearchScreen
      route={{key: 'search', name: 'LegalEntitiesSearch', params: {query, chosenFor: 'order'}}}
      navigation={navigation}
    />
  );
  const {rerender} = renderInApp(getScreen(''), {store});
  return {
    /** Types a text letter by letter. The first `initialLength` letters appear together. */
    type: (text: string, initialLength = 1) => {
      for (let length = initialLength; length <= text.length; length += 1) {
        rerender(getScreen(text.slice(0, length)));
      }
    },
    getOrder: () => orderSelector(store.getState()),
    getLegalEntities,
    goBack,
  };
};

test.each([
  {
    choice: 'a company from the register',
    chosen: company.name,
    order: {legalEntity: {...company, ownership_type_id: 0}, person_type: 2},
  },
  {
    choice: 'a company that is entered by hand',
    chosen: 'Заполнить вручную',
    order: {legalEntity: {name: 'Ромашка', ownership_type_id: 0}, person_type: 3},
  },
])('in an order, $choice replaces all data of the previous company', async ({chosen, order}) => {
  const {type, getOrder, goBack} = open();
  type('Ромашка');
  await press(chosen, chosen);
  expect(getOrder()).toEqual({...order, isCounterpartyChosen: true});
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('if a company search fails after more letters are typed, deleting them shows the earlier results again', async () => {
  const {type, getLegalEntities} = open();
  type('Ромашка');
  await screen.findByText(company.name);
  getLegalEntities.mockImplementationOnce(mockClientError());
  type('Ромашка п', 9);
  await screen.findByText('Обновить');
  type('Ромашка', 7);
  screen.getByText(company.name);
});

test('while the user types fast, only the last query of the company search is sent, and a retry repeats it', async () => {
  const {type, getLegalEntities} = open(mockSuccess({items: []}));
  getLegalEntities.mockImplementationOnce(mockClientError());
  type('Ромашка');
  await press('Обновить');
  await screen.findByText('Ничего не найдено');
  expect(getLegalEntities.mock.calls).toEqual([
    ['Ромашка', 'party'],
    ['Ромашка', 'party'],
  ]);
});

test.each([
  ['a tax number loses its spaces', '7700 000 045 ', '7700000045'],
  ['a short number keeps its spaces', '24 7 ', '24 7'],
  ['a name with digits keeps its spaces', 'Ромашка 24 700 ', 'Ромашка 24 700'],
])('in the query of a company search, %s', async (_rule, text, query) => {
  const {type, getLegalEntities} = open();
  type(text, text.length);
  await screen.findByText(company.name);
  expect(getLegalEntities.mock.calls).toEqual([[query, 'party']]);
});
