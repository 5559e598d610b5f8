import {ArrowTickRight} from 'App/components/icons';
import {Alert} from 'App/components/icons/signs';
import {Row} from 'App/components/ui/layout/Row';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Row', args: storyStyles.marginLeft} satisfies StoryFile;

const press = iosAction('clicked title');

export const WithoutDescriptionWithoutIcons = () => (
  <Row title="Новогодние товары" onPress={press} />
);
export const WithoutDescriptionWithoutIconsDark = WithoutDescriptionWithoutIcons;
export const WithDescriptionWithRightIcon = () => (
  <Row
    title="Комментарий к заказу"
    description="Позвонить мне завтра"
    rightIcon={<ArrowTickRight color="#E3E3E5" />}
    onPress={press}
  />
);
export const WithDescriptionWithRightIconDark = WithDescriptionWithRightIcon;
export const WithDescriptionWithLeftIcon = () => (
  <Row
    title="Комментарий к жизни"
    description="Никогда мне не звонить"
    leftIcon={<Alert />}
    leftIconStyle={{marginRight: 16}}
    onPress={press}
  />
);
export const WithDescriptionWithLeftIconDark = WithDescriptionWithLeftIcon;
export const Highlighted = () => (
  <Row title="Новогодние товары" highlighter="нов тов" onPress={press} />
);
export const HighlightedDark = Highlighted;
