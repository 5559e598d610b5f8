/*
 * Shows an image with its texts and buttons in three layouts, each in light and dark. The stories
 * build on one base set of props and add overrides to it, so a change to the base reaches all of
 * them.
 */
import {ImageWithButton, type ImageWithButtonProps} from 'App/components/ui/images/ImageWithButton';
import {Images} from 'App/theme/Images';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'ImageWithButton'} satisfies StoryFile;

const message: ImageWithButtonProps = {
  imageUri: Images.thanks,
  imageStyle: {width: 224, height: 156, marginBottom: 24},
  title: 'Спасибо за отзыв!',
  description: 'Он появится на странице товара, как только его проверят модераторы',
  contentStyle: {paddingBottom: 24},
  buttonTitle: 'Понятно',
  onPress: noop,
};
/**
 * Spread this after message, since its title and buttonTitle must replace the base ones.
 */
const two = {buttonTitle: 'Отмена', secondButtonTitle: 'Удалить', title: 'Удалить вопрос?'};

export const Regular = () => <ImageWithButton {...message} />;
export const RegularDark = () => <ImageWithButton {...message} isDarkMode />;
export const TwoButtons = () => <ImageWithButton {...message} {...two} isButtons />;
export const TwoButtonsDark = () => <ImageWithButton {...message} {...two} isButtons isDarkMode />;
/**
 * Takes the same texts as TwoButtons and differs only in leaving out isButtons.
 */
export const TextBar = () => <ImageWithButton {...message} {...two} />;
export const TextBarDark = () => <ImageWithButton {...message} {...two} isDarkMode />;
