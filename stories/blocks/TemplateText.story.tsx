/*
 * Shows texts whose placeholders are filled with pressable parts: one opens a link, the other
 * navigates to a screen.
 */
import {TemplateText} from 'App/components/blocks/texts/TemplateText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TemplateTextBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The name in braces must equal the name of a variable: {how_to_get} stands for the entry with
 * that name, whose value is the text to show. The link and its query parameters are given
 * separately.
 */
export const Link = () => (
  <TemplateText
    template="Ссылка на - {how_to_get}"
    variables={[
      {
        name: 'how_to_get',
        value: 'Как получить товар?',
        type: 'link',
        link: '/info/poluchenie_tovara/',
        queryParams: {campaign: 'from_order_done'},
      },
    ]}
  />
);
export const DarkLink = Link;
export const Navigate = () => (
  <TemplateText
    template="Переход в {order_history_link}"
    variables={[
      {
        name: 'order_history_link',
        value: '«Мои заказы»',
        type: 'navigation',
        navigateTo: 'OrderHistory',
        navigateParams: {tabName: 'TabProfile'},
      },
    ]}
  />
);
