import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Page} from 'App/components/ui/layout/Page';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {KeyboardBar, KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, type ReactNode, type Ref, useState} from 'react';
import {type ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

type FormPageProps = PropsWithChildren<{
  /** Rests at the lower edge: the button that sends the form, and its `FormMessage`. */
  footer?: ReactNode;
  /** For a page that leads to what is wrong on it. */
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

/** Where the keyboard leaves a turned phone less, a footer at the lower edge would cover the field that is being filled in. */
const ROOM_FOR_FOOTER = 300;

/** A screen that is a form: it scrolls, and stays clear of the keyboard. Password managers know it for a form. */
export const FormPage = ({children, footer, scroll, testID}: FormPageProps) => {
  const bottomInset = useBottomInset();
  const isLow = useWindowDimensions().height < ROOM_FOR_FOOTER;
  const [barHeight, setBarHeight] = useState(0);
  const buttons = !!footer && <View style={ApplicationStyles.formColumn}>{footer}</View>;
  return (
    <Page role="form">
      <KeyboardScrollView
        ref={scroll}
        style={ApplicationStyles.flex}
        contentContainerStyle={[
          ApplicationStyles.layoutPadding,
          styles.content,
          {paddingBottom: 24 + bottomInset},
        ]}
        barHeight={isLow ? 0 : barHeight}
        testID={testID}
      >
        <View style={[ApplicationStyles.formColumn, styles.fields]}>{children}</View>
        {isLow && buttons}
      </KeyboardScrollView>
      {!isLow && buttons && (
        <KeyboardBar onLayout={({nativeEvent}) => setBarHeight(nativeEvent.layout.height)}>
          <BottomBar>{buttons}</BottomBar>
        </KeyboardBar>
      )}
    </Page>
  );
};

const styles = StyleSheet.create({
  content: {paddingVertical: 24, gap: 24},
  fields: {gap: 24},
});
