import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import * as events from 'App/analytics/logEvent';
import {renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {deviceConfig} from 'App/config/deviceConfig';
import {setInstance} from 'App/navigation/navigationHandle';
import type {ScreenOptions} from 'App/navigation/screen';
import * as sharing from 'App/platform/shareModal';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {bar} from './bar';
import {CatalogNavBar} from './CatalogNavBar';
import {CityListNavBar} from './CityListNavBar';
import {ClaimNavBar} from './ClaimNavBar';
import {DeliveriesMapNavBar} from './DeliveriesMapNavBar';
import {PromotionNavBar} from './PromotionNavBar';
import {SearchNavBar} from './SearchNavBar';

type Options = Extract<ScreenOptions, (...args: never[]) => unknown>;

const showBar = (options: ScreenOptions, name: string, params?: object) => {
  const {store, actions, types} = startTestStore({});
  const navigation = {
    setParams: jest.fn(),
    goBack: jest.fn(),
    addListener: jest.fn(() => () => undefined),
  };
  const props = {navigation, route: {key: 'a', name, params}} as unknown as Parameters<Options>[0];
  const header = (options as Options)(props).header?.(props as never);
  renderInApp(header as ReactElement, {store});
  return {store, actions, types, navigation};
};
beforeEach(() => jest.clearAllMocks());

const press = (label: string) => fireEvent.press(screen.getByLabelText(label));

test('the search field of the city list shows the `query` route param, and updates it when the user types', () => {
  const {navigation} = showBar(bar(CityListNavBar), 'CityList', {query: 'Том'});
  const field = screen.getByTestId('cityListInput');
  expect(field.props.value).toBe('Том');
  fireEvent.changeText(field, 'Томс');
  fireEvent(field, 'focus');
  press('Очистить запрос');
  expect(navigation.setParams.mock.calls).toEqual([[{query: 'Томс'}], [{query: ''}]]);
});

test('the search header gets its query and its callbacks from the route params', () => {
  const onChangeText = jest.fn();
  const onPressBack = jest.fn();
  const onSubmit = jest.fn();
  const params = {
    query: 'Сбер',
    focus: true,
    placeholder: 'Поиск',
    onChangeText,
    onPressBack,
    onSubmit,
  };
  showBar(bar(SearchNavBar), 'DaDataSearch', params);
  screen.getByTestId('searchBar-DaDataSearch');
  const field = screen.getByPlaceholderText('Поиск');
  expect(field.props).toMatchObject({value: 'Сбер', maxLength: 255});
  fireEvent.changeText(field, 'Сбер   банк');
  expect(onChangeText).toHaveBeenCalledWith('Сбер банк');
  fireEvent(field, 'submitEditing');
  expect(onSubmit).toHaveBeenCalledWith('Сбер');
  press('Отмена');
  expect(onPressBack).toHaveBeenCalledTimes(1);
});

describe('the header of item lists', () => {
  test('the search field in the header of a category opens an empty search', () => {
    const onBack = jest.fn();
    const {store, navigation} = showBar(bar(CatalogNavBar), 'Category', {
      onBack,
      isOpenedFromMain: true,
    });
    act(() => void store.dispatch(catalogActions.setSearchQuery('мишка')));
    expect(screen.queryByText('мишка')).toBeNull();
    expect(screen.queryByTestId('itemsCount')).toBeNull();
    const popTo = jest.fn();
    setInstance({popTo} as unknown as Parameters<typeof setInstance>[0]);
    press('Найти в Тавимарт');
    expect(popTo).toHaveBeenCalledWith('Main', {
      screen: 'TabSearch',
      params: {screen: 'SearchContent', params: {isOpenedFromMain: true}},
    });
    expect(store.getState().catalog.q).toBe('');
    press('Вернуться назад');
    expect(onBack).toHaveBeenCalledTimes(1);
    expect(navigation.goBack).not.toHaveBeenCalled();
  });

  test('the search field above search results opens the search with their query', () => {
    const {store} = showBar(bar(CatalogNavBar), 'SearchItemList', {q: 'мишка'});
    const push = jest.fn();
    setInstance({push} as unknown as Parameters<typeof setInstance>[0]);
    act(() => void store.dispatch(catalogActions.setSearchQuery('что-то другое')));
    screen.getByText('мишка');
    expect(screen.queryByTestId('itemsCount')).toBeNull();
    press('Найти в Тавимарт');
    expect(push).toHaveBeenCalledWith('SearchContent');
    expect(store.getState().catalog.q).toBe('мишка');
  });
});

describe('the header of a claim', () => {
  test('the order search of a claim keeps only the digits of the typed number, and "Отмена" clears it', () => {
    const {actions, navigation} = showBar(bar(ClaimNavBar), 'ClaimOrdersStep', {claimId: 3});
    press('Поиск');
    const field = screen.getByTestId('claimOrderInput');
    expect(field.props).toMatchObject({placeholder: 'Номер заказа'});
    for (const text of ['1', '012а', '№ 283 385 186', '']) {
      fireEvent.changeText(field, text);
    }
    press('Отмена');
    const queries = navigation.setParams.mock.calls.map(([{query}]) => query);
    expect(queries).toEqual(['1', '12', '283385186', '', '']);
    screen.getByText('Шаг 1 из 3: выбор заказа');
    press('Вернуться назад');
    expect(actions).toEqual([]);
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });
});

describe('the header of the promotions', () => {
  beforeAll(Sheet.load);
  const share = jest.spyOn(sharing, 'shareModal').mockResolvedValue();
  const log = jest.spyOn(events, 'logEvent').mockReturnValue();
  const promoShare = jest.spyOn(IvuAnalytics, 'promoShare').mockReturnValue(undefined as never);

  test.each([
    [
      'the link of the promotion',
      'https://a.example/hit/',
      'https://a.example/hit/?promo_share=1',
      undefined,
    ],
    [
      'the encoded link if the link contains Russian letters',
      'https://a.example/?q=хит',
      'https://a.example/?q=хит&promo_share=1',
      'https://a.example/?q=%D1%85%D0%B8%D1%82&promo_share=1',
    ],
    [
      'an already encoded link without encoding it again',
      'https://a.example/%D1%85/',
      'https://a.example/%D1%85/?promo_share=1',
      undefined,
    ],
    ['nothing if the promotion has no link', undefined, undefined, undefined],
  ])(
    '"Поделиться" in the header of the promotions shares %s',
    (_case, shareUrl, link, encoded = link) => {
      const {store} = showBar(bar(PromotionNavBar), 'Promotions', {routeIndex: 1});
      act(
        () =>
          void store.dispatch(
            catalogActions.getOffersSuccess([{type: 'sale'}, {type: 'hit', shareUrl}]),
          ),
      );
      press('Поделиться');
      expect(share.mock.calls).toEqual(link ? [[encoded]] : []);
      expect(log.mock.calls).toEqual(
        link ? [['share_list', {external: {[link]: ''}, yMetrica: true}]] : [],
      );
      expect(promoShare.mock.calls).toEqual(link ? [[link, 'hit']] : []);
    },
  );

  test('the info button of the promotions shows only promotions that have terms', () => {
    const {store} = showBar(bar(PromotionNavBar), 'Promotions');
    const badge = {
      textColor: 'red',
      bgColor: '#ffffff',
      definitions: {discountPercent: {value: '-5%'}},
    };
    const offers = [
      {type: 'a', titleBlockInfo: 'Распродажа', description: 'До воскресенья', badge},
      {type: 'b', titleBlockInfo: 'Без условий'},
    ];
    act(() => void store.dispatch(catalogActions.getOffersSuccess(offers)));
    press('Информация об акциях');
    screen.getByText('До воскресенья');
    screen.getByText('-5% 00:00:00');
    expect(screen.queryByText('Без условий')).toBeNull();
  });
});

test('the header of the pickup map opens the city list, and logs an analytics event when the user leaves the map', () => {
  const close = jest
    .spyOn(IvuAnalytics, 'checkoutPickupPointScreenClose')
    .mockReturnValue(undefined as never);
  const {store, navigation} = showBar(bar(DeliveriesMapNavBar), 'DeliveriesMapScreen');
  act(() => void store.dispatch(locationActions.setCitySuccess({id: 1, name: 'Томск'})));
  const navigate = jest.fn();
  setInstance({navigate} as unknown as Parameters<typeof setInstance>[0]);
  press('Томск');
  expect(navigate).toHaveBeenCalledWith('CityList');
  press('Вернуться назад');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(close).toHaveBeenCalledTimes(1);
});

test("the share sheet doesn't open during automated tests", () => {
  const share = jest.spyOn(sharing, 'shareModal').mockResolvedValue();
  deviceConfig.isDetox = true;
  const {store} = showBar(bar(PromotionNavBar), 'Promotions');
  act(
    () => void store.dispatch(catalogActions.getOffersSuccess([{type: 'hit', shareUrl: '/hit/'}])),
  );
  press('Поделиться');
  expect(share).not.toHaveBeenCalled();
  deviceConfig.isDetox = false;
});
