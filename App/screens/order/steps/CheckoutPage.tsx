import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton, type RetryButtonProps} from 'App/components/ui/empty/RetryButton';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderSelector} from 'App/store/order/draft';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren, ReactNode, Ref} from 'react';
import {type ScrollView, useWindowDimensions, View} from 'react-native';
import {type CheckoutStep, isDeliveryChosen, isPaidElsewhere, STEP_ROUTES} from './checkoutSteps';
import {ProgressBar} from './ProgressBar';

type CheckoutPageProps = PropsWithChildren<{
  step: CheckoutStep;
  /** Title of the button that opens the next step. */
  title?: string;
  /** Opens the next step. Undefined on the last one. */
  onNext?: () => void;
  isLoading: boolean;
  /**
   * Task that the user must complete before they can continue. Shown above the button, which is
   * disabled.
   */
  missing?: string;
  /** Error above the button. */
  message?: string;
  /** Always visible above the button if the window is high enough. */
  aboveButton?: ReactNode;
  /** Replaces the button. */
  footer?: ReactNode;
  /**
   * Shown instead of the step if there is nothing to choose from: a retry button and sometimes
   * another option.
   */
  failure?: Pick<RetryButtonProps, 'onPress' | 'title' | 'textButton'>;
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

/**
 * Minimum window height for a large footer. In lower windows, such as a browser on a phone in
 * landscape, it would cover the whole step.
 */
const ROOMY = 600;

export const CheckoutPage = ({
  step,
  onNext,
  isLoading,
  missing = '',
  message = '',
  failure,
  ...props
}: CheckoutPageProps) => {
  const styles = useStyles();
  const isRoomy = useWindowDimensions().height >= ROOMY;
  const isPaymentSkipped = useAppSelector(state => isPaidElsewhere(orderSelector(state)));
  // The selected delivery isn't available any more, for example because the cart or the date has
  // changed.
  const isDeliveryGone = useAppSelector(
    state => step !== 'delivery' && !isDeliveryChosen(orderSelector(state)),
  );
  const missingText = isDeliveryGone ? 'Выбранный способ доставки больше недоступен' : missing;
  const getButton = () => {
    if (isDeliveryGone) {
      return (
        <Button
          type="primaryM"
          title="Выбрать другую доставку"
          onPress={() => getInstance()?.popTo(STEP_ROUTES.delivery)}
          testID="nextScreenButton"
        />
      );
    }
    return (
      props.footer || (
        <Button
          type="primaryM"
          title={props.title}
          onPress={onNext}
          isLoading={isLoading}
          disabled={!!missing}
          testID="nextScreenButton"
        />
      )
    );
  };
  return (
    <View style={ApplicationStyles.flex}>
      <ProgressBar
        step={step}
        skipped={isPaymentSkipped ? ['payment'] : undefined}
        onNext={missingText || failure ? undefined : onNext}
        isLoading={isLoading}
      />
      {failure ? (
        <View style={ApplicationStyles.flex}>
          <RetryButton {...failure} />
        </View>
      ) : (
        <FormPage
          scroll={props.scroll}
          testID={props.testID}
          footer={
            <>
              {isRoomy && props.aboveButton}
              <FormMessage message={message} />
              {!!missingText && <FText style={styles.missing}>{missingText}</FText>}
              {getButton()}
            </>
          }
        >
          {props.children}
          {!isRoomy && props.aboveButton}
        </FormPage>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  missing: {
    ...Fonts.type.base14,
    color: theme.textSecondary,
    textAlign: 'center',
    marginBottom: 12,
  },
}));
