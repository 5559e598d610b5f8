import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {Button} from 'App/components/ui/buttons/Button';
import {useAppSelector} from 'App/helpers/hooks/store';
import {orderSelector} from 'App/store/order/draft';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {PropsWithChildren, ReactNode, Ref} from 'react';
import {type ScrollView, View} from 'react-native';
import {type CheckoutStep, isPaidElsewhere} from './checkoutSteps';
import {ProgressBar} from './ProgressBar';

type CheckoutPageProps = PropsWithChildren<{
  step: CheckoutStep;
  /** The button that leads on. */
  title?: string;
  /** The last step has no other after it. */
  onNext?: () => void;
  isAsking: boolean;
  disabled?: boolean;
  /** What is wrong on this step and stands at no field. */
  message?: string;
  /** Stays in sight above the button. */
  aboveButton?: ReactNode;
  scroll?: Ref<ScrollView>;
  /** In place of the button. */
  footer?: ReactNode;
  testID?: string;
}>;

/** A step of the checkout: where the buyer is, what he chooses, and the way on. */
export const CheckoutPage = ({
  step,
  onNext,
  isAsking,
  message = '',
  ...props
}: CheckoutPageProps) => {
  const isPaymentSkipped = useAppSelector(state => isPaidElsewhere(orderSelector(state)));
  return (
    <View style={ApplicationStyles.flex}>
      <ProgressBar
        step={step}
        skipped={isPaymentSkipped ? ['payment'] : undefined}
        onNext={onNext}
        isAsking={isAsking}
      />
      <FormPage
        scroll={props.scroll}
        testID={props.testID}
        footer={
          <>
            {props.aboveButton}
            <FormMessage message={message} />
            {props.footer ?? (
              <Button
                type="primaryM"
                title={props.title}
                onPress={onNext}
                isLoading={isAsking}
                disabled={props.disabled}
                testID="nextScreenButton"
              />
            )}
          </>
        }
      >
        {props.children}
      </FormPage>
    </View>
  );
};
