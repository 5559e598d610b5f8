/*
 * Renders the footer of the other-items list with one or two buttons, covering plain, summed and
 * disabled ones. Presses go to `action` under a label, so the stories keep no state.
 */
import {OtherItemListFooter} from 'App/screens/otherItems/OtherItemListFooter';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'OtherItemListFooter'} satisfies StoryFile;

/**
 * Two stories share this button; one spreads it and adds `sum`, so they differ in that field
 * alone.
 */
const withoutThese = {title: 'Оформить без этих товаров', onPress: action('transfer')};

export const TwoStringButtons = () => (
  <OtherItemListFooter
    buttons={[
      {title: 'Удалить', onPress: action('remove')},
      {title: 'Оставить', onPress: action('keep')},
    ]}
  />
);
export const StringButton = () => (
  <OtherItemListFooter buttons={[{title: 'Понятно', onPress: action('back')}]} />
);
export const StringButtonWithNoticeButton = () => <OtherItemListFooter buttons={[withoutThese]} />;
export const StringButtonWithNoticeButtonWithSum = () => (
  <OtherItemListFooter buttons={[{...withoutThese, sum: '340.60'}]} />
);
export const StringButtonGiftDisabled = () => (
  <OtherItemListFooter buttons={[{title: 'Готово', onPress: action('back'), disabled: true}]} />
);
