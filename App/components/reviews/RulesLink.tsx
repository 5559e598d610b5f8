/*
 * Shows a title as a link and, on a press, opens the matching text in a full-screen modal. The
 * modal isn't rendered here: the press dispatches an action to the store, so the link keeps no
 * state of its own.
 */
import {PressableText} from 'App/components/ui/text/PressableText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type RulesLinkProps = {title: string; text: string; paddingVertical: number};

export const RulesLink = ({title, text, paddingVertical}: RulesLinkProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const showRules = () => {
    // `title` is used twice, as the link's label and as the heading of the modal.
    dispatch(
      stuffActions.showSwipeModal('HtmlView', {titleModal: title, text, isFullScreen: true}),
    );
  };
  return (
    <PressableText
      style={[styles.link, {paddingVertical}]}
      onPress={showRules}
      accessibilityRole="button"
    >
      {title}
    </PressableText>
  );
};

const useStyles = themed(theme => ({
  link: {...Fonts.type.bold14, color: theme.accent, textAlign: 'center'},
}));
