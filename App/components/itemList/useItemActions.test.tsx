import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {FText} from 'App/components/ui/text/FText';
import {setInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {useItemActions} from './useItemActions';

const item = {id: 1, sid: 11};

const MenuButton = () => {
  const openMenu = useItemActions();
  return <FText onPress={() => openMenu(item)}>Меню</FText>;
};

const push = jest.fn();
beforeEach(() => setInstance({push} as never));
afterEach(() => setInstance(undefined));

const openMenu = async () => {
  const {store, actions} = startTestStore({});
  renderInApp(
    <>
      <MenuButton />
      <SwipeModal />
    </>,
    {store},
  );
  await press('Меню');
  return {store, actions};
};

test('an open item menu offers to remove the item from the comparison once the comparison status has loaded', async () => {
  const {store, actions} = await openMenu();
  const status = {id: 1, comparison_category_id: 5};
  act(() => void store.dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list')));
  await press('Убрать из сравнения');
  expect(actions).toContainEqual(
    catalogActions.removeItemFromCompare({itemId: 1, itemSid: 11, categoryId: 5}),
  );
});

test.each([
  {name: 'Сравнить', added: [catalogActions.addItemsToCompare(1)], pages: 0},
  {name: 'Смотреть аналоги', added: [], pages: 1},
])('the menu entry "$name" runs only its own action', async ({name, added, pages}) => {
  const {actions} = await openMenu();
  await press(name);
  expect(actions.filter(({type}) => type === catalogActions.addItemsToCompare.type)).toEqual(added);
  expect(push).toHaveBeenCalledTimes(pages);
});
