/*
 * Shows a question with a drop-down answer in its default state, opened from the start, and with a
 * long title. The answer text is shared, so the stories differ in the title and the isOpened flag.
 */
import {DropDownText} from 'App/components/blocks/texts/DropDownText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'DropDownText', args: storyStyles.marginHorizontal} satisfies StoryFile;

const answer =
  'Копите бонусные рубли за покупки и участие в акциях на сайте Тавимарт и оплачивайте ими часть следующего заказа.';

export const Regular = () => <DropDownText title="Как потратить бонусы" description={answer} />;
export const Opened = () => (
  <DropDownText title="Как потратить бонусы" description={answer} isOpened />
);
export const LongTitle = () => (
  <DropDownText
    title="Можно ли потратить бонусы на доставку, подарочную упаковку и сборку мебели"
    description={answer}
  />
);
