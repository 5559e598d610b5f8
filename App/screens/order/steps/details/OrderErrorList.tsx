/*
 * Turns the errors in the order draft into rows that lead the user to the page with the rejected
 * value. `OrderErrorList` drops the requests for a code, announces the remaining messages and
 * renders an `ErrorRow` for each. The row maps the error's name to a checkout step with
 * `findErrorStep`, and `getPage` turns that step into a title and a function that opens its page.
 */
import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {CONFIRMATION_ERRORS} from 'App/helpers/order/confirmation';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {type CheckoutStep, STEP_ROUTES} from 'App/screens/order/steps/checkoutSteps';
import {selectOrderDraft} from 'App/store/order/draft';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {findErrorStep} from './findErrorStep';

const getPage = (step: CheckoutStep | 'cart') =>
  step === 'cart'
    ? {title: 'Корзина', open: openCart}
    : {
        title: Constants.orderStepTabs[step].text,
        // `popTo` goes back to the step's page instead of pushing a second copy on top of the
        // checkout. The instance is read on press, not while rendering, and without one the press
        // does nothing.
        open: () => getInstance()?.popTo(STEP_ROUTES[step]),
      };

/**
 * Error of a rejected order. A press opens the page where the user can fix it. The row can't be
 * pressed if that is the current page, or if there is no such page.
 */
const ErrorRow = ({name, message}: {name: string; message: string}) => {
  const styles = useStyles();
  // If no step is found, the row counts as one of `details` and `field` stays undefined, so it
  // shows the message without a place.
  const [step = 'details', field] = findErrorStep(name) ?? [];
  const {title, open} = getPage(step);
  const canOpen = step !== 'details';
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={open}
      disabled={!canOpen}
      accessibilityRole={canOpen ? 'button' : undefined}
    >
      <View style={styles.texts}>
        {!!field && <FText style={styles.place}>{`${title}, ${field}`}</FText>}
        <FText style={styles.message}>{message}</FText>
      </View>
      {canOpen && <ArrowTickRight color={styles.message.color} />}
    </TouchableOpacity>
  );
};

export const OrderErrorList = () => {
  const {errors} = useAppSelector(selectOrderDraft);
  const styles = useStyles();
  const refusals = Object.entries(errors)
    // Skip requests for a confirmation code, because the code has its own page.
    .filter(([name]) => !CONFIRMATION_ERRORS.includes(name))
    .map(([name, error]) => ({name, message: toMessage(error)}));
  // Called even for an empty list, because hooks must run on each render. The messages are joined
  // to be announced as one text.
  useAnnouncement(refusals.map(({message}) => message).join('\n'));

  return refusals.length ? (
    <View style={styles.list} accessibilityRole="alert" testID="refusals">
      {refusals.map(({name, message}) => (
        <ErrorRow key={name} name={name} message={message} />
      ))}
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
