import CallKit
import ExpoModulesCore

/// Tells the app when a phone call is dialled, answered and ended, whoever made it. It needs no permission.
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
  /// The calls under way. One that rings isn't yet: it starts nothing, and declined it ends nothing.
  private var states: [UUID: String] = [:]

  init(report: @escaping (String) -> Void) {
    self.report = report
    super.init()
    observer.setDelegate(self, queue: .main)
  }

  func callObserver(_ callObserver: CXCallObserver, callChanged call: CXCall) {
    if call.hasEnded {
      if states.removeValue(forKey: call.uuid) != nil && states.isEmpty {
        report("Disconnected")
      }
      return
    }
    guard call.isOutgoing || call.hasConnected else {
      return
    }
    // A call also changes when it is put on hold, and a second one may be answered: neither starts the first anew.
    let state = call.hasConnected ? "Offhook" : "Dialing"
    if states.updateValue(state, forKey: call.uuid) != state && states.count == 1 {
      report(state)
    }
  }
}
