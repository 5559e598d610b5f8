import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {DiscountInfo} from './DiscountInfo';

test('the gift opens over the page, which is there on the way back: once, however often it is pressed', async () => {
  const opened = ['ItemView', 'ItemList'];
  const push = jest.fn((name: string) => void opened.push(name));
  const getCurrentRoute = () => ({key: `${opened.length}`});
  setInstance({push, getCurrentRoute} as never);
  renderInApp(<DiscountInfo giftDiscount={{id: 21, name: 'Подарок', itemId: 5}} />);
  await press('Подробнее', 'Подробнее');
  expect(push.mock.calls).toEqual([['ItemView', {itemId: 5, pageType: 'item'}]]);
});
