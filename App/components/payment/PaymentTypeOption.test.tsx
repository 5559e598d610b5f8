import type {PaymentType} from 'App/api/records/payment';
import {press, renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {startTestStore} from 'App/workers/testStore';
import {PaymentTypeOption} from './PaymentTypeOption';

const {instantCard, sberCredit} = Constants.paymentTypes;
const notice_link = {link: {url: '/credit/'}};
const sberbank = {link: '/bank/'};
const badge = {text: '−5%', tooltip: 'Скидка', href: '/badge/'};

test.each([
  {
    opens: 'the terms of a credit',
    fields: {id: sberCredit, notice_link, sberbank},
    pressed: 'Подробнее',
    action: {link: '/credit/'},
  },
  {
    opens: 'the terms of the bank',
    fields: {notice_link, sberbank},
    pressed: 'Подробнее: Картой',
    action: {link: '/bank/'},
  },
  {
    opens: 'a text page',
    fields: {additional_info: {notice_page_id: 7}},
    pressed: 'Подробнее: Картой',
    action: {type: 'PAGE_TEXT_REQUEST'},
  },
  {
    opens: 'the explanation of a badge',
    fields: {badge: {...badge, tooltipHeader: 'О скидке'}},
    pressed: badge.text,
    action: {type: 'SHOW_SWIPE_MODAL'},
  },
  {
    opens: 'the link of a badge without an explanation',
    fields: {badge},
    pressed: badge.text,
    action: {link: '/badge/'},
  },
])('a press on "$pressed" in a payment method opens $opens', async ({fields, pressed, action}) => {
  const {store, actions} = startTestStore({});
  const paymentType: PaymentType = {id: instantCard, name: 'Картой', ...fields};
  renderInApp(
    <PaymentTypeOption paymentType={paymentType} isSelected={false} onPress={jest.fn()} />,
    {store},
  );
  actions.length = 0;
  await press(pressed);
  expect(actions).toEqual([expect.objectContaining(action)]);
});
