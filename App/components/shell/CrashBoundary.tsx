import {crash, logEvent} from 'App/analytics/logEvent';
import {Button} from 'App/components/ui/Button';
import {FText} from 'App/components/ui/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Component, type ErrorInfo, type PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

/** Reports an error that drawing ended with. Where that doesn't end the app, the user can start it anew. */
export class CrashBoundary extends Component<PropsWithChildren, {hasCrashed: boolean}> {
  state = {hasCrashed: false};

  static getDerivedStateFromError = () => ({hasCrashed: true});

  componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    const [stack] = (error.stack ?? '').split('(');
    logEvent('app_crash', {
      external: {stack, componentStack},
      withFirebase: true,
      yMetrica: true,
    });
    crash();
  }

  render() {
    return this.state.hasCrashed ? (
      <View style={styles.page}>
        <FText style={styles.title}>Упс, что-то пошло не так</FText>
        <FText style={styles.text}>Мы уже знаем об ошибке. Попробуйте ещё раз.</FText>
        <Button title="Обновить" onPress={() => this.setState({hasCrashed: false})} />
      </View>
    ) : (
      this.props.children
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, justifyContent: 'center', padding: 24, gap: 12, backgroundColor: Colors.white},
  title: {...Fonts.type.bold20, textAlign: 'center', color: Colors.grey87},
  text: {...Fonts.type.base16, textAlign: 'center', color: Colors.grey54, marginBottom: 12},
});
