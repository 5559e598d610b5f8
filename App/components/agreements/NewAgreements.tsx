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
  /** Whether a consent is missing that the form can't do without; marks it red. Nothing is agreed to before it was shown. */
  checkErrors: () => boolean;
};

type NewAgreementsProps = {
  ref?: Ref<AgreementsHandle>;
  screen: AgreementScreen;
  /** The names of those given before. */
  given?: Record<string, boolean>;
  /** Gets the names of all consents given so far. */
  onPress?: (given: Record<string, boolean>) => void;
  /** For what the form says of a missing one. It stays until none is: the page would move away from under the finger. */
  onMissing?: (isMissing: boolean) => void;
};

/** The consents that the server wants with a form. */
export const NewAgreements = ({
  ref,
  screen,
  given = {},
  onPress,
  onMissing,
}: NewAgreementsProps) => {
  const dispatch = useAppDispatch();
  const all = useAppSelector(({user}) => user.agreements);
  const hasFailed = useAppSelector(({user}) => !!user.haveAgreementsFailed);
  const [checked, setChecked] = useState(() => Object.keys(given));
  const [withError, setWithError] = useState(false);
  const agreements = all?.filter(item => item.screen?.includes(screen));

  const load = () => {
    dispatch(userActions.getAgreementsRequest());
  };
  useEffect(() => {
    dispatch(userActions.getAgreementsRequest());
  }, [dispatch]);

  const lacksOne =
    !agreements || agreements.some(({name, isRequired}) => !!isRequired && !checked.includes(name));
  const isTold = withError && lacksOne;
  useEffect(() => onMissing?.(isTold), [isTold, onMissing]);

  useImperativeHandle(ref, () => ({
    checkErrors: () => {
      setWithError(lacksOne);
      if (agreements && isTold) {
        // The message stands there since the last press, and isn't read out by itself.
        announce(MISSING_CONSENT);
      }
      return lacksOne;
    },
  }));

  const toggle = ({name}: Agreement) => {
    const next = checked.includes(name)
      ? checked.filter(known => known !== name)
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
  return agreements.length > 0 ? (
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
  ) : null;
};

const styles = StyleSheet.create({
  column: {paddingTop: 24, paddingBottom: 48},
});
