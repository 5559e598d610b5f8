import {useTakeDelivery} from 'App/components/delivery/useTakeDelivery';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input} from 'App/components/ui/fields/Input';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import type {useTriedPlace} from './useTriedPlace';

/** Its rounded edge lies over the map. */
export const PANEL_EDGE = 16;

type PlacePanelProps = {
  tried: ReturnType<typeof useTriedPlace>;
  /** The pin is on its way to another place. */
  isMoving: boolean;
};

/** Names the place that the map shows, and leads on from it. Whoever sees no map needs no more than this. */
export const PlacePanel = ({tried, isMoving}: PlacePanelProps) => {
  const {text, verdict, manager, hasFailed, retry} = tried;
  const styles = getStyles(useIsDarkMode());
  const push = usePushOnce();
  const takeDelivery = useTakeDelivery();
  const isLoading = isMoving || tried.isLoading;
  const {way, error, hint} = isMoving ? {} : verdict;

  const search = () => push('SearchAddress', {query: way === 'search' ? `${text}, ` : text});
  const goOn = () => {
    if (way === 'details') {
      push('AddressDetails');
    } else if (way === 'search') {
      search();
    } else if (manager) {
      takeDelivery({service: manager, addressManager: text});
    }
  };
  return (
    <View style={styles.panel}>
      <View style={[ApplicationStyles.formColumn, styles.column]}>
        <Input
          label="Адрес"
          value={isMoving || tried.isLooking ? 'Ищем адрес…' : text}
          useValueFromProps
          error={error}
          isOnlyError
          hint={hint}
          isStub
          multiline
          // So that the keyboard can press it, too.
          blurOnSubmit
          onPress={search}
          testID="addressInputMapScreen"
        />
        {hasFailed && !isMoving && (
          <RetryLine text="Не удалось узнать, что сюда привезут." onPress={retry} />
        )}
        <Button
          type="primaryM"
          title={way === 'manager' ? 'Продолжить с менеджером' : 'Привезти сюда'}
          onPress={goOn}
          isLoading={isLoading}
          disabled={!way && !isLoading}
          testID="bringHere"
        />
      </View>
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  panel: {
    marginTop: -PANEL_EDGE,
    padding: 16,
    borderTopLeftRadius: PANEL_EDGE,
    borderTopRightRadius: PANEL_EDGE,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
    boxShadow: `0 -2px 12px ${Colors.black24}`,
  },
  column: {gap: 16},
}));
