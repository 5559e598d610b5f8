import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {DiscountInfo} from './DiscountInfo';

test('a double press on the gift of a promotion opens the page of the gift only once', async () => {
  const opened = ['ItemView', 'ItemList'];
  const push = jest.fn((name: string) => void opened.push(name));
  const getCurrentRoute = () => ({key: `${opened.length}`});
  setInstance({push, getCurrentRoute} as never);
  renderInApp(<DiscountInfo giftDiscount={{id: 21, name: 'Подарок', itemId: 5}} />);
  await press('Подробнее', 'Подробнее');
  expect(push.mock.calls).toEqual([['ItemView', {itemId: 5, pageType: 'item'}]]);
});
