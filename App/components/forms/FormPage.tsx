import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Page} from 'App/components/ui/layout/Page';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {KeyboardBar, KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, type ReactNode, type Ref, useState} from 'react';
import {type ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

type FormPageProps = PropsWithChildren<{
  /** Submit button and its `FormMessage`. Fixed at the bottom, unless the window is too low. */
  footer?: ReactNode;
  /** For pages that scroll to an invalid field. */
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

/**
 * Minimum window height for a fixed footer. On a phone in landscape with an open keyboard, the
 * footer would cover the focused field.
 */
const ROOM_FOR_FOOTER = 300;

/**
 * Scrolling page for a form. The keyboard doesn't cover the focused field, and password managers
 * recognise the form by its role.
 */
export const FormPage = ({children, footer, scroll, testID}: FormPageProps) => {
  const bottomInset = useBottomInset();
  const isFooterFixed = useWindowDimensions().height >= ROOM_FOR_FOOTER;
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
        barHeight={isFooterFixed ? barHeight : 0}
        testID={testID}
      >
        <View style={[ApplicationStyles.formColumn, styles.fields]}>{children}</View>
        {!isFooterFixed && buttons}
      </KeyboardScrollView>
      {isFooterFixed && buttons && (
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
