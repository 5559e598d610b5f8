import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {KeyboardBar, KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {PropsWithChildren, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type FormPageProps = PropsWithChildren<{
  /** Rests at the lower edge: the button that sends the form, and its `FormMessage`. */
  footer?: ReactNode;
  testID?: string;
}>;

/** A screen that is a form: it scrolls, and stays clear of the keyboard. Password managers know it for a form. */
export const FormPage = ({children, footer, testID}: FormPageProps) => {
  const isDarkMode = useIsDarkMode();
  return (
    <View
      role="form"
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
      ]}
    >
      <KeyboardScrollView
        style={ApplicationStyles.flex}
        contentContainerStyle={[ApplicationStyles.layoutPadding, styles.content]}
        keyboardShouldPersistTaps="handled"
        testID={testID}
      >
        <View style={[styles.column, styles.fields]}>{children}</View>
      </KeyboardScrollView>
      {!!footer && (
        <KeyboardBar>
          <BottomBar>
            <View style={styles.column}>{footer}</View>
          </BottomBar>
        </KeyboardBar>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  content: {paddingVertical: 24},
  fields: {gap: 24},
  /** On a tablet a line that one fills in stays short. */
  column: {width: '100%', maxWidth: 560, alignSelf: 'center'},
});
