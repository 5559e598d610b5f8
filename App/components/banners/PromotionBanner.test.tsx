import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {PromotionBanner} from './PromotionBanner';

test('the banner of a promotion shows its end date and discount, and a press opens the promotion', () => {
  const {store, actions} = startTestStore({});
  const banner = {
    id: 5,
    title: 'Скидки',
    img: 'https://x/a.png',
    maxDiscount: 35,
    endTime: '2024-12-22 23:59:59+05',
    slug: '/sale/',
  };
  renderInApp(<PromotionBanner banner={banner} pageType="Gift" />, {store});
  expect(screen.getByText('до 22 дек')).toBeVisible();
  expect(screen.getByText('35%')).toBeVisible();
  fireEvent.press(screen.getByTestId('promoItem-5'));
  expect(actions.at(-1)).toMatchObject({
    link: '/sale/',
    params: {pageType: 'Gift', isBlock: false},
  });
});

test('a press on a category in the list of super prices opens only the items of this category that have a super price', () => {
  const push = jest.fn();
  setInstance({push, getCurrentRoute: () => undefined} as never);
  renderInApp(
    <PromotionBanner banner={{id: 687, name: 'Игрушки', full_slug: 'igrushki'}} isSuperPrice />,
  );
  fireEvent.press(screen.getByText('Игрушки'));
  setInstance();
  expect(push).toHaveBeenCalledWith(
    'ItemList',
    expect.objectContaining({slice: 'is_loco', categoryId: 687, fullSlug: 'igrushki'}),
  );
});
