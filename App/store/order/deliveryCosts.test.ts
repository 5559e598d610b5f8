import {totalDeliverySumSelector} from './deliveryCosts';

const cart_summary_blocks = {goods: 1000.5, discount: 100, cartTotalSum: 1199.9, remoteSum: 300};
const info = {cart_summary_blocks};

test.each<{
  title: string;
  order: Parameters<typeof totalDeliverySumSelector>[0];
  totals: object;
}>([
  {
    title: "the server's total already includes the delivery",
    order: {info, deliveryCost: 199, extraServiceCost: 50},
    totals: {goods: 1000.5, delivery: 199, serviceCost: 50, discount: 100, total: 1199.9},
  },
  {
    title: 'the delivery price is null if a manager sets it later',
    order: {info, deliveryCost: null},
    totals: {delivery: null, total: 1199.9},
  },
  {
    title: 'bonuses are subtracted without rounding errors',
    order: {info, deliveryCost: 0, writeOff: 500.3},
    totals: {delivery: 0, total: 699.6},
  },
  {
    title: 'bonuses can pay for the whole order',
    order: {info, deliveryCost: 0, writeOff: 1199.9},
    totals: {total: 0},
  },
  {
    title: "the sum of the items in an order from partners contains only the partners' items",
    order: {info, deliveryCost: 0, isRemoteOrder: true},
    totals: {goods: 300, total: 1199.9},
  },
  {
    title: 'the sums of an order are undefined until they have loaded',
    order: {deliveryCost: 0, writeOff: 5},
    totals: {goods: undefined, total: undefined, discount: 0},
  },
  {
    title: 'the total of a joint purchase is calculated in the app',
    order: {
      info,
      deliveryCost: 99.5,
      extraServiceCost: 10,
      writeOff: 9.5,
      purchase: {id: 1, jp_purchase_selected_subtotal: '2000.1'},
    },
    totals: {goods: 2000.1, total: 2100.1},
  },
  {
    title: 'the total of a joint purchase excludes an unknown delivery price',
    order: {info, deliveryCost: null, purchase: {id: 1, jp_purchase_selected_subtotal: 2000}},
    totals: {delivery: null, total: 2000},
  },
])('$title', ({order, totals}) => {
  expect(totalDeliverySumSelector(order)).toMatchObject(totals);
});
