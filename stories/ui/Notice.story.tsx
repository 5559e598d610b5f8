/*
 * Shows Notice with its full set of props, in dark mode and with the icon on the right, then the
 * smaller Hint as plain, error and dark. Both components get dark mode through a prop, so no store
 * is needed.
 */
import {Screamer} from 'App/components/icons/signs';
import {Hint} from 'App/components/ui/text/Hint';
import {Notice} from 'App/components/ui/text/Notice';
import {Colors} from 'App/theme/Colors';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Notice', args: storyStyles.paddingMedium} satisfies StoryFile;

const onPress = iosAction('onPress');
const notice = {
  title: 'Хрупкий товар',
  text: 'Закажите жёсткую упаковку. Условия описаны на странице www.example.com/package.',
  svg: <Screamer color={Colors.taviBlue} />,
  noticeActionText: 'Подробнее',
  onPressNoticeAction: onPress,
  onPress,
};

export const Regular = () => <Notice {...notice} />;
export const RegularDark = () => <Notice {...notice} isDarkMode />;
/**
 * Takes just the text and icon from the shared props, leaving out the title and the action button.
 */
export const IconOnTheRight = () => (
  <Notice text={notice.text} svg={notice.svg} iconAlign="right" onPress={onPress} />
);
export const HintRegular = () => <Hint message="Поясняющий текст" />;
export const HintError = () => <Hint message="Укажите причину возврата" error />;
export const HintDark = () => <Hint message="Поясняющий текст" isDarkMode />;
