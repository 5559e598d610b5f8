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
  /** The button that leads on. */
  title?: string;
  /** The last step has no other after it. */
  onNext?: () => void;
  isAsking: boolean;
  /** What the buyer has to do before he can go on: the button says so. */
  missing?: string;
  /** What is wrong on this step and stands at no field. */
  message?: string;
  /** Stays in sight above the button, where there is room for it. */
  aboveButton?: ReactNode;
  /** In place of the button. */
  footer?: ReactNode;
  /** There is nothing to choose from: how to try again, and what else the buyer can do. */
  failure?: Pick<RetryButtonProps, 'onPress' | 'title' | 'textButton'>;
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

/** A lower window, such as that of a browser on a phone held sideways, would show nothing else. */
const ROOMY = 600;

/** A step of the checkout: where the buyer is, what he chooses, and the way on. */
export const CheckoutPage = ({
  step,
  onNext,
  isAsking,
  missing = '',
  message = '',
  failure,
  ...props
}: CheckoutPageProps) => {
  const styles = useStyles();
  const isRoomy = useWindowDimensions().height >= ROOMY;
  const isPaymentSkipped = useAppSelector(state => isPaidElsewhere(orderSelector(state)));
  // It isn't offered any more: not for another cart, or not on another day.
  const isDeliveryGone = useAppSelector(
    state => step !== 'delivery' && !isDeliveryChosen(orderSelector(state)),
  );
  const need = isDeliveryGone ? 'Выбранный способ доставки больше недоступен' : missing;
  const button = isDeliveryGone
    ? {
        title: 'Выбрать другую доставку',
        onPress: () => getInstance()?.popTo(STEP_ROUTES.delivery),
      }
    : {title: props.title, onPress: onNext, isLoading: isAsking, disabled: !!missing};
  return (
    <View style={ApplicationStyles.flex}>
      <ProgressBar
        step={step}
        skipped={isPaymentSkipped ? ['payment'] : undefined}
        onNext={need || failure ? undefined : onNext}
        isAsking={isAsking}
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
              {!!need && <FText style={styles.missing}>{need}</FText>}
              {(!isDeliveryGone && props.footer) || (
                <Button type="primaryM" {...button} testID="nextScreenButton" />
              )}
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
