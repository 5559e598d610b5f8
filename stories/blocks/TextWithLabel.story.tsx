import {TextWithLabel} from 'App/components/blocks/TextWithLabel';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TextWithLabelBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

const texts = {value: 'Сам текст', label: 'Заголовок'};

export const Regular = () => <TextWithLabel {...texts} />;
export const Dark = Regular;
export const ValueBold = () => <TextWithLabel {...texts} isValueBold />;
export const LabelBold = () => <TextWithLabel {...texts} isLabelBold />;
export const OnlyValue = () => <TextWithLabel value={texts.value} />;
export const OnlyLabel = () => <TextWithLabel label={texts.label} />;
