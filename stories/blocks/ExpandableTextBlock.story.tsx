/*
 * Shows a text block limited to three lines, with a long text and with a short one.
 */
import {ExpandableTextBlock} from 'App/components/blocks/texts/ExpandableTextBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ExpandableTextBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The trailing space keeps the sentences apart when Regular repeats this six times to outgrow the
 * limit.
 */
const sentence = 'Мы собираем заказы по будням и привозим их на следующий день. ';

export const Regular = () => (
  <ExpandableTextBlock
    text={sentence.repeat(6)}
    numberOfLines={3}
    textStyle={{font: 'base14', color: 'Colors.grey87'}}
    textStyleDark={{color: 'Colors.white'}}
  />
);
export const Short = () => <ExpandableTextBlock text={sentence} numberOfLines={3} />;
