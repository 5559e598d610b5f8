/*
 * Shows the wish list header with different route parameters: subtitle, icons, hidden back button,
 * hidden border and selection mode. The bar reads them from the route, so show wraps each set in a
 * route object beside a mock navigation.
 */
import {Search} from 'App/components/icons';
import {More} from 'App/components/icons/actions';
import {WishListNavBar} from 'App/navigation/bars/WishListNavBar';
import type {HeaderParams} from 'App/navigation/header/NavBar';
import {navigationMock} from '../helpers/navigationMock';
import type {StoryFile} from '../helpers/story';

export default {title: 'WishListNavBar'} satisfies StoryFile;

const show = (params: HeaderParams) => () => (
  <WishListNavBar navigation={navigationMock} route={{name: 'WishList', params}} />
);
const data = [
  {Icon: Search, label: 'Поиск'},
  {Icon: More, label: 'Меню', iconParams: {isVertical: true}},
];

export const Regular = show({title: 'Test', subtitle: '43 товара', data});
export const RegularDark = Regular;
export const WithoutBackButton = show({title: 'Test', hideLeftButtons: true});
export const WithoutBorder = show({title: 'Test', hideBottomBorder: true});
export const WithIcons = show({title: 'Test', hideBottomBorder: true, data});
/**
 * Selection mode has a text on the left and no data icons.
 */
export const Selection = show({
  title: 'Избранное',
  subtitle: 'Выбрано: 2',
  headerLeftText: 'Отмена',
});
