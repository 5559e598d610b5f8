import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {CONFIRMATION_ERRORS} from 'App/helpers/order/confirmation';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {STEP_ROUTES} from 'App/screens/order/steps/checkoutSteps';
import {selectOrderDraft} from 'App/store/order/draft';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {findErrorStep} from './findErrorStep';

/**
 * List of errors with which the server rejected the order. A press opens the page where the user
 * can fix the error.
 */
export const OrderErrorList = () => {
  const {errors} = useAppSelector(selectOrderDraft);
  const styles = useStyles();
  const refusals = Object.entries(errors)
    // Skip requests for a confirmation code, because the code has its own page.
    .filter(([name]) => !CONFIRMATION_ERRORS.includes(name))
    .map(([name, error]) => ({name, message: toMessage(error), place: findErrorStep(name)}));
  useAnnouncement(refusals.map(({message}) => message).join('\n'));

  return refusals.length ? (
    <View style={styles.list} accessibilityRole="alert" testID="refusals">
      {refusals.map(({name, message, place}) => {
        // An error without a place can't be fixed on another page. Its row can't be pressed.
        const [step, field] = place ?? ['details'];
        const title = step === 'cart' ? 'Корзина' : Constants.orderStepTabs[step].text;
        const openPage = step === 'cart' ? openCart : () => getInstance()?.popTo(STEP_ROUTES[step]);
        return (
          <TouchableOpacity
            key={name}
            style={styles.row}
            onPress={openPage}
            disabled={step === 'details'}
            accessibilityRole={step === 'details' ? undefined : 'button'}
          >
            <View style={styles.texts}>
              {!!field && <FText style={styles.place}>{`${title}, ${field}`}</FText>}
              <FText style={styles.message}>{message}</FText>
            </View>
            {step !== 'details' && <ArrowTickRight color={styles.message.color} />}
          </TouchableOpacity>
        );
      })}
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  list: {
    gap: 16,
    padding: 16,
    borderRadius: 8,
    backgroundColor: theme.isDarkMode ? Colors.darkSurface : Colors.ricePaper,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 2},
  place: {...Fonts.type.bold14, color: theme.text},
  message: {...Fonts.type.base14, color: theme.text},
}));
