import CallKit
import ExpoModulesCore

/// Tells the app when a call that the user makes is dialled, answered and ended. It needs no permission.
public final class PhoneCallsModule: Module {
  private var watcher: CallWatcher?

  public func definition() -> ModuleDefinition {
    Name("PhoneCalls")
    Events("change")

    OnStartObserving {
      self.watcher = CallWatcher { [weak self] state in
        self?.sendEvent("change", ["state": state])
      }
    }

    OnStopObserving {
      self.watcher = nil
    }
  }
}

private final class CallWatcher: NSObject, CXCallObserverDelegate {
  private let observer = CXCallObserver()
  private let report: (String) -> Void
  /// A call also changes when it is put on hold, which must not start it anew.
  private var states: [UUID: String] = [:]

  init(report: @escaping (String) -> Void) {
    self.report = report
    super.init()
    observer.setDelegate(self, queue: .main)
  }

  func callObserver(_ callObserver: CXCallObserver, callChanged call: CXCall) {
    // Another call that rings doesn't end the one under way.
    guard call.isOutgoing else {
      return
    }
    let state = call.hasEnded ? "Disconnected" : call.hasConnected ? "Offhook" : "Dialing"
    if states[call.uuid] != state {
      report(state)
    }
    states[call.uuid] = call.hasEnded ? nil : state
  }
}
