/*
 * Shows a label and value pair with either part in bold, with either part missing, and with a
 * phone handler. Label and value are both optional, so the block has to cope with one alone.
 */
import {TextWithLabel} from 'App/components/blocks/texts/TextWithLabel';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TextWithLabelBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => <TextWithLabel label="Заголовок" value="Сам текст" />;
export const Dark = Regular;
export const ValueBold = () => <TextWithLabel label="Заголовок" value="Сам текст" isValueBold />;
export const LabelBold = () => <TextWithLabel label="Заголовок" value="Сам текст" isLabelBold />;
export const OnlyValue = () => <TextWithLabel value="Сам текст" />;
export const OnlyLabel = () => <TextWithLabel label="Заголовок" />;
/**
 * The handler name is what sets this story apart from a plain pair; the number itself is ordinary
 * text.
 */
export const Phone = () => (
  <TextWithLabel label="Телефон" value="8 800 000-00-00" handler="phone" />
);
