import type {Agreement, AgreementScreen} from 'App/api/records/user';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {announce} from 'App/platform/announce';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {MISSING_CONSENT} from 'App/store/user/signUp';
import {type Ref, useEffect, useImperativeHandle, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {AgreementItem} from './AgreementItem';

export type AgreementsHandle = {
  /**
   * Returns whether a required consent is missing, and marks it in red. Also returns true until the
   * consents have loaded, because the user can't have agreed to them yet.
   */
  checkErrors: () => boolean;
};

type NewAgreementsProps = {
  ref?: Ref<AgreementsHandle>;
  screen: AgreementScreen;
  /** Consents that the user has already checked, keyed by name. */
  checkedConsents?: Record<string, boolean>;
  /** Called with all checked consents, keyed by name. */
  onPress?: (checkedConsents: Record<string, boolean>) => void;
  /**
   * Called with true while the form must show an error about missing consents. The error stays
   * until all required consents are checked, so that the layout doesn't shift under the user's
   * finger.
   */
  onMissing?: (isMissing: boolean) => void;
};

type ConsentCheck = Pick<NewAgreementsProps, 'ref' | 'onMissing'> & {
  /** Also true until the consents have loaded. */
  isConsentMissing: boolean;
  areLoaded: boolean;
};

const useAgreements = (screen: AgreementScreen) => {
  const dispatch = useAppDispatch();
  const all = useAppSelector(({user}) => user.agreements);
  const hasFailed = useAppSelector(({user}) => !!user.haveAgreementsFailed);
  const load = () => {
    dispatch(userActions.getAgreementsRequest());
  };
  useEffect(() => {
    dispatch(userActions.getAgreementsRequest());
  }, [dispatch]);
  return {agreements: all?.filter(item => item.screen?.includes(screen)), hasFailed, load};
};

/**
 * Provides `checkErrors` for the form. Returns whether to mark missing consents in red: only after
 * `checkErrors` has found one.
 */
const useConsentCheck = ({ref, isConsentMissing, areLoaded, onMissing}: ConsentCheck) => {
  /**
   * Whether a consent was missing in the form's last check. `isConsentMissing` says whether one is
   * missing now.
   */
  const [hasFailedCheck, setHasFailedCheck] = useState(false);
  // Hide the message as soon as the user has given all required consents, not only when they submit
  // the form again.
  const isMessageShown = hasFailedCheck && isConsentMissing;
  useEffect(() => onMissing?.(isMessageShown), [isMessageShown, onMissing]);

  useImperativeHandle(ref, () => ({
    checkErrors: () => {
      setHasFailedCheck(isConsentMissing);
      if (areLoaded && isMessageShown) {
        // The message is already visible, so screen readers wouldn't announce it again.
        announce(MISSING_CONSENT);
      }
      return isConsentMissing;
    },
  }));
  return hasFailedCheck;
};

/** Check boxes for the consents that the server requests for a form. */
export const NewAgreements = ({
  ref,
  screen,
  checkedConsents = {},
  onPress,
  onMissing,
}: NewAgreementsProps) => {
  const dispatch = useAppDispatch();
  const {agreements, hasFailed, load} = useAgreements(screen);
  const [checked, setChecked] = useState(() => Object.keys(checkedConsents));

  const isConsentMissing =
    !agreements || agreements.some(({name, isRequired}) => !!isRequired && !checked.includes(name));
  const withError = useConsentCheck({ref, isConsentMissing, areLoaded: !!agreements, onMissing});

  const toggle = ({name}: Agreement) => {
    const next = checked.includes(name)
      ? checked.filter(checkedName => checkedName !== name)
      : [...checked, name];
    onPress?.(Object.fromEntries(next.map(name => [name, true])));
    setChecked(next);
  };

  if (hasFailed) {
    return <RetryLine text="Не удалось загрузить согласия." onPress={load} />;
  }
  if (!agreements) {
    return <Loader size={20} />;
  }
  if (!agreements.length) {
    return null;
  }
  return (
    <View style={styles.column}>
      {agreements.map(item => (
        <AgreementItem
          key={item.name}
          item={item}
          screen={screen}
          isChecked={checked.includes(item.name)}
          withError={withError}
          onPress={toggle}
          openUrl={url => dispatch(stuffActions.openUrl(url))}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  column: {paddingTop: 24, paddingBottom: 48},
});
