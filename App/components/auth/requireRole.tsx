/*
 * Wraps screens in guards that decide on each render, from the user in the store, what to show:
 * the screen, a refusal or a sign-in button. The guards subscribe to the store, so a guest who
 * signs in gets the screen or the refusal without navigating again.
 */
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectIsOrganizer} from 'App/store/jp';
import type {RootState} from 'App/store/rootReducer';
import {selectIsUserMobileDeveloper, selectUser} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {FunctionComponent} from 'react';

const Refusal = ({text}: {text: string}) => {
  const styles = useStyles();
  return (
    <Page style={styles.page}>
      <FText style={styles.text}>{text}</FText>
    </Page>
  );
};

/**
 * Renders a screen only for some accounts, because anybody can open its URL. Guests are asked to
 * sign in. Other users see the `refusal`.
 */
const onlyFor =
  (selectMayOpen: (state: RootState) => boolean, refusal = '') =>
  <Props extends object>(Screen: FunctionComponent<Props>): FunctionComponent<Props> =>
  props => {
    // Both selectors run before the first return, because hooks must be called in the same order
    // on every render. Each guard needs only yes or no here, so other changes to the user cause no
    // render through this selector.
    const isSignedIn = useAppSelector(state => !!selectUser(state));
    const mayOpen = useAppSelector(selectMayOpen);
    if (mayOpen) {
      return <Screen {...props} />;
    }
    // Reached only without permission, so a signed-in user here lacks the role.
    return isSignedIn ? <Refusal text={refusal} /> : <RetryButton needLogin />;
  };

/**
 * Both conditions are the same for this guard, so its empty refusal is never shown. Create guards
 * at module level, as here: a call during rendering would give a new component type each time, and
 * React would remount the screen.
 */
export const requireUser = onlyFor(state => !!selectUser(state));
export const requireDeveloper = onlyFor(
  selectIsUserMobileDeveloper,
  'Эта страница только для разработчиков приложения',
);
export const requireOrganizer = onlyFor(
  selectIsOrganizer,
  'Эта страница только для организаторов совместных покупок',
);

const useStyles = themed(theme => ({
  page: {alignItems: 'center', justifyContent: 'center', padding: 24},
  text: {...Fonts.type.bold16, textAlign: 'center', color: theme.text},
}));
