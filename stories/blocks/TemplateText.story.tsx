import {TemplateText} from 'App/components/blocks/TemplateText';
import {Constants} from 'App/config/Constants';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TemplateTextBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

const textStyle = {font: 'base16', paddingTop: 40} as const;
const look: Partial<ComponentProps<typeof TemplateText>> = {
  textStyle,
  blockStyle: {marginBottom: 40},
};

export const Link = () => (
  <TemplateText
    {...look}
    template="Ссылка на - {how_to_get}"
    variables={[
      {
        name: 'how_to_get',
        value: 'Как получить товар?',
        type: 'link',
        link: '/info/poluchenie_tovara/',
        queryParams: {campaign: 'from_order_done'},
        style: textStyle,
      },
    ]}
  />
);
export const DarkLink = Link;
export const Navigate = () => (
  <TemplateText
    {...look}
    template="Переход в {order_history_link}"
    variables={[
      {
        name: 'order_history_link',
        value: '«Мои заказы»',
        type: 'navigation',
        navigateTo: Constants.sortType.orderHistory,
        navigateParams: {tabName: 'TabProfile'},
        style: textStyle,
      },
    ]}
  />
);
