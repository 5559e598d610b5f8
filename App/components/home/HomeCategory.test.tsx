import {renderInApp} from 'App/components/renderInApp';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {getMaxWidth, getNumColumns} from './HomeCategories';
import {HomeCategory} from './HomeCategory';

test('a second press on a category is ignored while its link opens, but the category works again afterwards', () => {
  const {store} = startTestStore({});
  const onCategoryPress = jest.fn(({url}) => {
    store.dispatch(stuffActions.openUrl(url));
  });
  const category = {name: 'Игрушки', url: '/igrushki/'};
  renderInApp(
    <HomeCategory category={category} onCategoryPress={onCategoryPress} maxWidth={100} />,
    {store},
  );
  const tap = () => fireEvent.press(screen.getByRole('link', {name: 'Игрушки'}));
  tap();
  tap();
  expect(onCategoryPress).toHaveBeenCalledTimes(1);
  store.dispatch(stuffActions.openUrlSuccess());
  tap();
  expect(onCategoryPress).toHaveBeenCalledTimes(2);
});

test.each([
  [360, 3, 104],
  [719, 3, (719 - 32 - 16) / 3],
  [720, 4, 160],
])(
  'on the home page, a window %i points wide shows %i equally wide categories per row',
  (width, columns, tile) => {
    expect(getNumColumns(width)).toBe(columns);
    expect(getMaxWidth(columns, width)).toBe(tile);
  },
);
