import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {renderHook} from '@testing-library/react-native';
import type {ShownBlock} from './homeBlocks';
import {useHomeImpressions} from './useHomeImpressions';

test('banners are reported once, goods each time that they are seen', () => {
  const bannerView = jest.spyOn(IvuAnalytics, 'bannerView').mockImplementation();
  const rsView = jest.spyOn(IvuAnalytics, 'rsView').mockImplementation();
  const {seeBlock} = renderHook(() => useHomeImpressions({name: 'Catalog'})).result.current;
  const banners: ShownBlock = {
    id: 1,
    type: 'HorizontalOffers',
    data: {banners: [{id: 5}, {id: 6}]},
  };
  const goods: ShownBlock = {id: 2, type: 'RowProducts', data: {items: [{id: 7, sid: 70}]}};
  for (const isAtEnd of [false, false, true]) {
    seeBlock(banners, isAtEnd);
    seeBlock(goods, isAtEnd);
  }
  expect(bannerView.mock.calls.map(([{id}, index]) => [id, index])).toEqual([
    [5, 0],
    [6, 1],
  ]);
  expect(rsView.mock.calls.map(([algo, sids]) => [algo, sids])).toEqual([
    ['block-2', [70]],
    ['block-2', [70]],
  ]);
});
