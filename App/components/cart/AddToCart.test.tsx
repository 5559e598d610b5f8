/*
 * Checks, with simulated layout events, when the quantity rule of an item row changes its place.
 */
import {renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import {fireEvent, screen} from '@testing-library/react-native';
import {AddToCart} from './AddToCart';

test('in an item row, a rule such as "от 5 шт" moves below the cart button if there is no room beside the button', () => {
  const {dispatch} = renderInApp(
    <AddToCart item={{id: 1, sid: 10}} widthRules style={{width: 9}} />,
  );
  const status = {id: 1, qty_rules_data: {from: 'от 5 шт'}};
  dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list'));
  const layOut = (height: number) =>
    fireEvent(screen.getByText('от 5 шт'), 'layout', {nativeEvent: {layout: {height}}});
  // A height of 40 equals the limit in `AddToCart`, so the rule stays beside the button. Only a
  // greater height, such as 60, moves it below.
  layOut(40);
  expect(screen.getByText('от 5 шт')).toHaveStyle({marginLeft: 12, marginTop: 0});
  layOut(60);
  expect(screen.getByText('от 5 шт')).toHaveStyle({marginTop: 8});
});
