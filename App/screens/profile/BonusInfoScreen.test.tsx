import {renderInApp} from 'App/components/renderInApp';
import {blockPageActions} from 'App/store/blockPages';
import {blockBindings} from 'App/workers/blocks';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import BonusInfoScreen from './BonusInfoScreen';

test('a page that failed is asked for again by a press; what is on screen outlives a later failure', async () => {
  let getBonusInfo: jest.Mock = refuse();
  const {store} = startTestStore({getBonusInfo: () => getBonusInfo()}, ...blockBindings);
  renderInApp(<BonusInfoScreen />, {store});
  await act(settle);
  getBonusInfo = answer({items: [null, {component: 'Text', props: {value: 'Бонусы'}}]});
  fireEvent.press(screen.getByText('Обновить'));
  await act(settle);
  expect(screen.getByText('Бонусы')).toBeTruthy();

  getBonusInfo = refuse();
  store.dispatch(blockPageActions.blockPageRequest({name: 'BonusInfo'}, 'later'));
  await act(settle);
  expect(screen.getByText('Бонусы')).toBeTruthy();
});
