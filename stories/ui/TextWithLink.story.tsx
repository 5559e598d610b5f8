/*
 * Shows a link in the middle of plain text, in light and dark mode. The address is built from the
 * configured domain, so it follows a change of that setting.
 */
import {TextWithLink} from 'App/components/ui/text/TextWithLink';
import {Constants} from 'App/config/Constants';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TextWithLink', args: storyStyles.paddingMedium} satisfies StoryFile;

const text = `тест TextWithLink ${Constants.domainName}/cabinet/cart/ тест`;

export const Regular = () => (
  <TextWithLink text={text} linkStyle={storyStyles.link} isDarkMode={false} />
);
export const RegularDark = () => (
  <TextWithLink text={text} linkStyle={storyStyles.link} isDarkMode />
);
