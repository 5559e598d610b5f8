import {renderInApp} from 'App/components/renderInApp';
import {catalogActions} from 'App/store/catalog';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {fireEvent, screen} from '@testing-library/react-native';
import {UserReviewsScreen} from './UserReviewsScreen';

test('a double press on a cross declines one item, not the next one too', () => {
  const {store, dispatch} = renderInApp(<UserReviewsScreen />);
  const items = [1, 2, 3].map(itemId => ({itemId}));
  dispatch(catalogActions.itemsForWidgetEvaluationSuccess({items}));
  dispatch(catalogActions.itemReviewsSuccess({key: USER_REVIEWS, data: []}));
  const pressFirst = () => fireEvent.press(screen.getAllByLabelText('Удалить')[0] as never);
  pressFirst();
  pressFirst();
  expect(store.getState().catalog.itemsForWidgetEvaluation).toEqual(items.slice(1));
});
