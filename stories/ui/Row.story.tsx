/*
 * Shows a list row with and without a description and icons, plus one with highlighted search
 * text. Every row shares one press action. The dark exports are the light functions under a second
 * name, so an edit to one changes both.
 */
import {ArrowTickRight} from 'App/components/icons';
import {Alert} from 'App/components/icons/signs';
import {Row} from 'App/components/ui/layout/Row';
import {Colors} from 'App/theme/Colors';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Row', args: storyStyles.marginHorizontal} satisfies StoryFile;

const press = iosAction('clicked title');

export const WithoutDescriptionWithoutIcons = () => (
  <Row title="Новогодние товары" onPress={press} />
);
export const WithoutDescriptionWithoutIconsDark = WithoutDescriptionWithoutIcons;
export const WithDescriptionWithRightIcon = () => (
  <Row
    title="Комментарий к заказу"
    description="Позвонить мне завтра"
    rightIcon={<ArrowTickRight color={Colors.grey38} />}
    onPress={press}
  />
);
export const WithDescriptionWithRightIconDark = WithDescriptionWithRightIcon;
export const WithDescriptionWithLeftIcon = () => (
  <Row
    title="Комментарий к жизни"
    description="Никогда мне не звонить"
    leftIcon={<Alert color={Colors.grey38} />}
    leftIconStyle={{marginRight: 16}}
    onPress={press}
  />
);
export const WithDescriptionWithLeftIconDark = WithDescriptionWithLeftIcon;
/**
 * The highlighter holds two lower-case fragments split by a space. Ignoring case, 'нов' begins the
 * first word of the title and 'тов' begins the second.
 */
export const Highlighted = () => (
  <Row title="Новогодние товары" highlighter="нов тов" onPress={press} />
);
export const HighlightedDark = Highlighted;
