/*
 * Shows two info links with icons. Their addresses are paths without a host, both have `onBlank`
 * set, and presses go to a no-op handler.
 */
import {SearchInfoLink} from 'App/components/search/SearchInfoLink';
import {getPicture} from 'App/fixtures/shop/pictures';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchInfoLink', args: storyStyles.flex} satisfies StoryFile;

const infoLinks = [
  {name: 'Доставка товаров', url: '/info/delivery/', onBlank: true, iconSrc: getPicture('box')},
  {name: 'Мебель на заказ', url: '/mebel/', onBlank: true, iconSrc: getPicture('sofa')},
];

export const Regular = () => <SearchInfoLink infoLinks={infoLinks} onPress={noop} />;
